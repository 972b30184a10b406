/*
 * Answers a player who sits down with a single text or, while the note can still be found, with a
 * longer sequence. FindNote locks the chair and the controls and queues texts, a pause and actions
 * in DialogManager in the order in which they are to happen. The queue leads to TakeNote, and from
 * there both ways end in Finish, which undoes the locks.
 */
#include "game/story/merchants/LighthouseChair.h"

#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/StoryValues.h"

void LighthouseChair::OnInteract() {
    if (isEngaged) return;
    const auto tell = [this](const std::string& key) {
        DialogManager::AddTextDescriptionSequence(key, descriptionPosition);
        DialogManager::AddActionTrigger({this, &Self::InteractionDone});
    };
    // The end of the game is tested first, because `foundGrampsNote` may well be set by then and
    // would choose the wrong text.
    if (Story::postGame) return tell(postGameDescription);
    if (Story::joxxiMachine < JoxxiMachine::Broken) return tell(preBreakDescription);
    if (Story::foundGrampsNote) return tell(postFindNoteDescription);
    FindNote();
}

void LighthouseChair::FindNote() {
    canInteract = false;
    // Leaving cancels all dialog, and with it the queued TakeNote. Finish would then never give
    // back control, so he must stay seated until it has run.
    SetCanDisengage(false);
    ScenePlayer::EnablePlayerControl(false, this);
    DialogManager::AddTextDescriptionSequence(noteDescription1, descriptionPosition);
    DialogManager::AddActionTrigger({this, &Self::DoAnimationInteraction});
    DialogManager::AddPause(timeToSitOnChair);
    DialogManager::AddActionTrigger({this, [this] { ScenePlayer::playerControl->TriggerPlayerAnimation(continueTrigger); }});
    DialogManager::AddTextDescriptionSequence(noteDescription2, descriptionPosition);
    DialogManager::AddActionTrigger({this, &Self::TakeNote});
}

void LighthouseChair::TakeNote() {
    // Without an item there is nothing to hold up, so Finish is called directly. `foundGrampsNote`
    // stays false, and the next visit plays the sequence again.
    if (!noteItem) return Finish();
    Story::foundGrampsNote = true;
    InventoryManager::GainItem(noteItem);
    ScenePlayer::playerControl->HoldItem(noteItem, {this, &Self::Finish}, holdItemState, timeToHoldItem);
}

void LighthouseChair::Finish() {
    // The player still sits there, and gets up as soon as he wants to.
    ScenePlayer::EnablePlayerControl(true, this);
    SetCanDisengage(true);
    canInteract = true;
}

void LighthouseChair::PlayerLeftInteraction() {
    Base::PlayerLeftInteraction();
    DialogManager::CancelAllDialog();
}

REGISTER_COMPONENT(LighthouseChair, FIELDS(descriptionPosition, preBreakDescription, postFindNoteDescription, postGameDescription, noteDescription1,
                                           timeToSitOnChair, continueTrigger, noteDescription2, holdItemState, timeToHoldItem, noteItem))
