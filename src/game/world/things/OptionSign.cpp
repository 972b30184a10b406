/*
 * Asks its question through the dialog system, adds a bubble with the chosen answer, and finishes
 * the interaction when the dialog is over.
 */
#include "game/world/things/OptionSign.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/dialog/DialogManager.h"

void OptionSign::OnInteract() {
    DialogManager::AddDialogOverListener({this, &OptionSign::InteractionDone});
    DialogManager::AddOptionBubble(dialog, object, dialogSound, options, {this, &OptionSign::OnOptionChoose});
}

void OptionSign::OnOptionChoose(int aOption) {
    // The option is used as an index, and at throws if it is out of range.
    const std::string answer = DialogManager::GetFormattedDialog(options.at(static_cast<size_t>(aOption)).text);
    DialogManager::AddTextBubble(Text::Replace(DialogManager::GetDialogFromKey("sign.picked"), "%n", answer), object, dialogSound);
}

// This also drops dialog that others have queued.
void OptionSign::PlayerLeftInteraction() { DialogManager::CancelAllDialog(); }

REGISTER_COMPONENT(OptionSign, FIELDS(dialog, options, dialogSound))
