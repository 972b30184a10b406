/*
 * Shows its first line in a passing bubble or all lines as a dialog, depending on asynch. Leaving
 * and disabling both end in Close, which handles either kind.
 */
#include "game/world/things/Sign.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"

void Sign::OnInteract() {
    if (asynch) return ShowAsynch();
    showingDialog = true;
    DialogManager::AddDialogOverListener({this, [this] {
                                              showingDialog = false;
                                              InteractionDone();
                                          }});
    for (const std::string& line : dialog) DialogManager::AddTextBubble(line, object, dialogSound);
}

void Sign::ShowAsynch() {
    // Using the sign again while its bubble is up opens no second one, and front needs at least
    // one line.
    if (bubble || dialog.empty()) return;
    bubble = DialogManager::AddAsynchTextBubble(dialog.front(), object, dialogDuration, dialogSound);
}

void Sign::PlayerLeftInteraction() { Close(); }

void Sign::Close() {
    if (bubble) bubble->AsynchCloseEarly();
    // The flag keeps the sign from cancelling a dialog that it didn't start.
    if (std::exchange(showingDialog, false)) DialogManager::CancelAllDialog();
}

void Sign::Disabled() {
    Base::Disabled();
    Close();
}

REGISTER_COMPONENT(Sign, FIELDS(dialog, asynch, dialogDuration, dialogSound))
