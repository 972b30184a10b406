/*
 * Shows its text on entry in one of three ways: spoken by a character, as a description that
 * closes by itself, or as one that is part of the dialog. Only the last can hold the player, and
 * LetGo then frees him.
 */
#include "game/world/things/ShowDescriptionTextArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubbleItem.h"

void ShowDescriptionTextArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>() || !IsAreaEnabled() || (once && hasDoneOnce)) return;
    hasDoneOnce = true;
    if (dialogBubbleTarget) {
        if (asynch) dialogBubbleTarget->SayDialogAsynchSequence(descriptionTextKey);
        else dialogBubbleTarget->SayDialog(descriptionTextKey);
    } else if (asynch && !stopPlayer) {
        // Taken only without stopPlayer: with both set and no character, the text holds the player
        // after all.
        DialogManager::AddAsynchTextDescription(descriptionTextKey, asynchDuration);
    } else {
        if (stopPlayer) HoldPlayer();
        text = DialogManager::AddTextDescription(descriptionTextKey);
        // Queued behind the text, so the player is freed once that has been read.
        if (stopPlayer) DialogManager::AddActionTrigger({this, &ShowDescriptionTextArea::LetGo});
    }
}

void ShowDescriptionTextArea::HoldPlayer() {
    ScenePlayer::EnablePlayerControl(false, this);
    // Somebody else may break the dialog off.
    DialogManager::AddDialogOverListener({this, &ShowDescriptionTextArea::LetGo});
}

// Both the action behind the text and the end of the dialog lead here, so it may run twice for one
// hold.
void ShowDescriptionTextArea::LetGo() { ScenePlayer::EnablePlayerControl(true, this); }

void ShowDescriptionTextArea::TriggerLeave(Ref<Collider> other) {
    // An area switched off in the meantime leaves its text open.
    if (!other->Get<Player>() || !IsAreaEnabled() || !hideOnExit) return;
    if (dialogBubbleTarget) dialogBubbleTarget->CancelMyDialogs();
    // There is no text to close when it was shown without holding anything up.
    else if (text) text->Close();
}

REGISTER_COMPONENT(ShowDescriptionTextArea, FIELDS(areaEnabled, descriptionTextKey, stopPlayer, hideOnExit, asynch, asynchDuration, once, dialogBubbleTarget))
