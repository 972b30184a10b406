/*
 * Shows a text when the player interacts, and keeps track of whether the dialog is its own so that
 * switching the object off ends no one else's.
 */
#include "game/world/DescriptionText.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"

// The first alternative whose saved number matches wins, so their order matters. A key that was
// never saved reads as -999 and so matches only an alternative with that value.
std::string DescriptionText::GetDescriptionTextKey() const {
    for (const DescriptionTextAlternativeDialogs& each : alternativeDialogs) {
        if (SaveManager::GetInt(each.persistentKey, -999) == each.persistentValue) return each.alternateDialog;
    }
    return descriptionTextKey;
}

void DescriptionText::SayDescriptionSequence(const std::string& aKey) { DialogManager::AddTextDescriptionSequence(aKey, descriptionTextPosition); }

void DescriptionText::OnInteract() {
    if (!CanShowDescription()) return;
    // InteractionDone is signed up before the text is queued, and clears isMyDialog once the
    // dialog is over.
    DialogManager::AddDialogOverListener({this, &DescriptionText::InteractionDone});
    isMyDialog = true;
    SayDescriptionSequence();
}

void DescriptionText::PlayerLeftInteraction() { DialogManager::CancelAllDialog(); }

void DescriptionText::InteractionDone() {
    Base::InteractionDone();
    isMyDialog = false;
}

void DescriptionText::Disabled() {
    Base::Disabled();
    if (isMyDialog) DialogManager::CancelAllDialog();
}

REGISTER_RECORD(DescriptionText::DescriptionTextAlternativeDialogs, FIELDS(persistentKey, persistentValue, alternateDialog))
REGISTER_COMPONENT(DescriptionText, FIELDS(descriptionTextKey, alternativeDialogs, descriptionTextPosition))
