/*
 * A use sets isMyDialog, keeps what the teller was in the middle of and queues the text, in his
 * bubble or as a plain description. While that flag is set, leaving or switching off cancels the
 * dialog. InteractionDone clears it, gives the teller his unfinished talk back and lets a
 * companion's scene follow.
 */
#include "game/world/things/DescriptionText.h"

#include <utility>

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/party/PartnerScene.h"
#include "game/core/scene/SceneCamera.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"

bool DescriptionText::IsToldBySomebody() const {
    // Without a keyWithoutHim there is nothing to fall back on, so he tells it even when he is out
    // of view.
    return dialogBubbleTarget && (keyWithoutHim.empty() || SceneCamera::IsPointInCamera(dialogBubbleTarget->Position()));
}

std::string DescriptionText::GetDescriptionTextKey() const {
    // This goes before the alternatives: while he is away, none of them is looked at.
    if (!keyWithoutHim.empty() && !IsToldBySomebody()) return keyWithoutHim;
    for (const DescriptionTextAlternativeDialogs& each : alternativeDialogs) {
        // A missing entry reads as -999, so an alternative that waits for 0 doesn't fit until a 0
        // has really been saved.
        if (SaveManager::GetInt(each.persistentKey, -999) == each.persistentValue) return each.alternateDialog;
    }
    return descriptionTextKey;
}

void DescriptionText::SayDescriptionSequence(const std::string& aKey) {
    if (IsToldBySomebody()) dialogBubbleTarget->SayDialog(aKey);
    else DialogManager::AddTextDescriptionSequence(aKey, descriptionTextPosition);
}

bool DescriptionText::CanBeUsed() {
    if (!Base::CanBeUsed()) return false;
    // Somebody who is met for the first time says who he is before he talks about his things.
    const bool isStranger = dialogBubbleTarget && dialogBubbleTarget->GetCharacterString(NPC::DIALOG_KEY) == NPC::DIALOG_KEY_INITIAL_VALUE;
    // A stranger blocks his things only while he can be used himself; otherwise they would stay
    // out of reach with no way to meet him.
    return !isStranger || !dialogBubbleTarget->CanBeUsed();
}

void DescriptionText::OnInteract() {
    if (!CanShowDescription()) return;
    DialogManager::AddDialogOverListener({this, &DescriptionText::InteractionDone});
    isMyDialog = true;
    if (dialogBubbleTarget) unfinishedTalk = dialogBubbleTarget->openPoint;
    SayDescriptionSequence();
}

// Only its own text: if it had nothing to say, somebody else may be talking.
void DescriptionText::PlayerLeftInteraction() {
    if (isMyDialog) DialogManager::CancelAllDialog();
}

void DescriptionText::InteractionDone() {
    Base::InteractionDone();
    // The exchange clears the flag and tests its old value in one step, so a second call can't put
    // an outdated talk back.
    if (std::exchange(isMyDialog, false) && dialogBubbleTarget) dialogBubbleTarget->openPoint = unfinishedTalk;
    if (!playerLeftInteraction && IsRunning()) PartnerManager::PlayBestPartnerScene(partnerScenes);
}

void DescriptionText::Disabled() {
    Base::Disabled();
    if (isMyDialog) DialogManager::CancelAllDialog();
}

void DelayedDescriptionText::FirstFrame() {
    Base::FirstFrame();
    // Until the time is up, OnInteract returns before it queues or claims anything.
    After(waitTime, [this] { hasWaited = true; });
}

REGISTER_RECORD(DescriptionText::DescriptionTextAlternativeDialogs, FIELDS(persistentKey, persistentValue, alternateDialog))
REGISTER_COMPONENT(DescriptionText, FIELDS(descriptionTextKey, alternativeDialogs, descriptionTextPosition, partnerScenes, dialogBubbleTarget, keyWithoutHim))
REGISTER_COMPONENT(DelayedDescriptionText, FIELDS(waitTime))
