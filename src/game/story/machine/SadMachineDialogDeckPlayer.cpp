/*
 * Lets the player put tapes into the machine, hear the last one again and find the used ones
 * beside it. Two kinds of saved values are kept per tape: those under insertedDeckPrefix decide
 * what lies there again, those under playedDeckPrefix what counts as heard. A new tape goes
 * through PerformItemAction, a repeated one through OfferReplay and ReplayTape, and both use
 * StartPlaying before the deck scene takes over. While isMachineActive is set, using it brings up
 * only a description.
 */
#include "game/story/machine/SadMachineDialogDeckPlayer.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/DialogDeckItem.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/PickupItem.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/machine/SadMachineDialogDeckScene.h"

// ---- What lies beside it. ----

void SadMachineDialogDeckPlayer::FirstFrame() {
    Base::FirstFrame();
    RespawnAllEjectedDecks();
}

void SadMachineDialogDeckPlayer::RespawnAllEjectedDecks() {
    // Tapes count from 1, places in the list from 0: tape 1 is respawnEjectedDecks[0]. The deck
    // scene's current tape is passed over, for it isn't lying outside.
    for (int i = 1; i <= static_cast<int>(respawnEjectedDecks.size()); ++i) {
        const bool wasInserted = SaveManager::GetInt(insertedDeckPrefix + std::to_string(i)) == 1;
        if (!wasInserted || i == sadMachineDeckScene->GetCurrentDeckIndex()) continue;
        const Ref<Object> deck = GetEjectedDeck(i);
        const Ref<PickupItem> pickup = deck ? deck->Get<PickupItem>() : nullptr;
        // The player may have it in his bag.
        if (!pickup || !InventoryManager::HasItem(pickup->item)) RespawnEjectedDeck(i);
    }
}

Ref<Object> SadMachineDialogDeckPlayer::GetEjectedDeck(int aDialogDeckIndex) const {
    // For tape 0 the result of -1 turns into a huge size_t, so the one comparison below rejects it
    // as well as numbers past the end.
    const auto place = static_cast<size_t>(aDialogDeckIndex - 1);
    return place < respawnEjectedDecks.size() ? respawnEjectedDecks[place] : nullptr;
}

void SadMachineDialogDeckPlayer::RespawnEjectedDeck(int aDialogDeckIndex) {
    // Returns before a value could be saved under such a number.
    if (aDialogDeckIndex <= 0) return;
    SaveManager::SetInt(insertedDeckPrefix + std::to_string(aDialogDeckIndex), 1);
    const Ref<Object> deck = GetEjectedDeck(aDialogDeckIndex);
    if (!deck) return;
    // It can be taken again, however often it has been.
    SaveManager::SetInt(GameTools::GetAbsoluteName(deck) + ".taken", 0);
    // The object in the list serves as the pattern. What the player can pick up is a copy at the
    // same place.
    Instantiate(deck, deck->Position(), {}, deck->Parent())->SetActive(true);
}

// ---- Using it. ----

void SadMachineDialogDeckPlayer::OnInteract() {
    Base::OnInteract();
    if (!isMachineActive) {
        // If the requirements are met, the replay isn't offered here but in
        // CheckIfPerformingItemAction, after the question about the item.
        if (!MeetItemRequirements()) OfferReplay();
        return;
    }
    DialogManager::AddDialogOverListener({this, &SadMachineDialogDeckPlayer::InteractionDone});
    isMyDialog = true;
    DialogManager::AddTextDescription("description.dialogDeckPlayerPlaying");
}

// Picks the first tape in the bag that hasn't been played yet. Other items are no DialogDeckItem
// and are skipped; without a new tape Base decides.
Ref<Item> SadMachineDialogDeckPlayer::GetItemToUse() {
    for (const Ref<Item>& each : InventoryManager::inventoryManager->inventory) {
        const Ref<DialogDeckItem> tape = each.As<DialogDeckItem>();
        if (tape && SaveManager::GetInt(playedDeckPrefix + std::to_string(tape->GetDialogDeckIndex())) != 1) return tape;
    }
    return Base::GetItemToUse();
}

void SadMachineDialogDeckPlayer::CheckIfPerformingItemAction(int aResult) {
    Base::CheckIfPerformingItemAction(aResult);
    if (aResult == 1) OfferReplay();
}

void SadMachineDialogDeckPlayer::OfferReplay() {
    // Before the first use there is nothing to repeat, and a machine that is already playing isn't
    // interrupted.
    if (!HasDeckBeenUsed() || isMachineActive) return;
    DialogManager::AddTextDescriptionOption(replayTapeQuestion, {replayTapeVerb, "item.dontVerb"}, {this, &SadMachineDialogDeckPlayer::ReplayTape});
}

void SadMachineDialogDeckPlayer::PerformItemAction(Ref<Item> aItem) {
    const Ref<DialogDeckItem> tape = aItem.As<DialogDeckItem>();
    const int number = tape->GetDialogDeckIndex();
    // After the story the machine hears it from the bag.
    TellPlayer(HasDeckBeenUsed() ? tape->insertDialogKey : useItemDialogKey + (Story::postGame ? "Alone" : ""));
    StartPlaying();
    // Must come before PlayDialogDeck, while the current index still means the previous tape: if 2
    // is inside and 4 is put in, 2 is laid out and 4 plays.
    RespawnEjectedDeck(sadMachineDeckScene->GetCurrentDeckIndex());
    sadMachineDeckScene->PlayDialogDeck(number);
    // Set only after TellPlayer, for the text there depends on whether this is the first use.
    SetDeckAsUsedOnce();
    // Saved before the check below, so that the tape just put in counts towards the achievement.
    SaveManager::SetInt(playedDeckPrefix + std::to_string(number), 1);
    CheckAchievement();
}

void SadMachineDialogDeckPlayer::ReplayTape(int aResult) {
    // Answers count from 0 in the order in which OfferReplay lists them: 0 is to replay, 1 is to
    // leave it.
    if (aResult != 0) return;
    TellPlayer(replayTapeKey);
    StartPlaying();
    sadMachineDeckScene->ReplayExistingTape();
}

void SadMachineDialogDeckPlayer::TellPlayer(const std::string& aKey) {
    ScenePlayer::EnablePlayerControl(false, this);
    ScenePlayer::playerControl->FaceDirection(Direction::Up);
    // The player can move again however the reading ends.
    DialogManager::AddDialogOverListener({this, [this] { ScenePlayer::EnablePlayerControl(true, this); }});
    DialogManager::AddTextDescriptionSequence(aKey);
}

void SadMachineDialogDeckPlayer::StartPlaying() {
    AudioManager::PlaySound(useSound);
    SetMachineActive(true);
    sadMachineDeckScene->SetDeckPlayer(this);
}

void SadMachineDialogDeckPlayer::SetMachineActive(bool anActive) {
    isMachineActive = anActive;
    for (const Ref<Animator>& each : activateAnimators) each->SetBool("active", anActive);
    // Only the stop sound belongs here; the one for starting is played by StartPlaying.
    if (!anActive) AudioManager::PlaySound(stopSound);
}

// ---- What has been played. ----

bool SadMachineDialogDeckPlayer::HasDeckBeenUsed() const { return SaveManager::GetInt("SadMachineDeckPlayerUsedOnce") == 1; }

void SadMachineDialogDeckPlayer::SetDeckAsUsedOnce() { SaveManager::SetInt("SadMachineDeckPlayerUsedOnce", 1); }

// The first tape that is still unheard ends the check: with 1, 2 and 4 played it returns at 3.
void SadMachineDialogDeckPlayer::CheckAchievement() {
    for (int i = 1; i <= 5; ++i) {
        if (SaveManager::GetInt(playedDeckPrefix + std::to_string(i)) != 1) return;
    }
    AchievementController::UnlockAchievement(AchievementController::AllCassettes);
}

REGISTER_COMPONENT(SadMachineDialogDeckPlayer, FIELDS(sadMachineDeckScene, useSound, stopSound, useItemDialogKey, replayTapeQuestion, replayTapeVerb,
                                                      replayTapeKey, activateAnimators, respawnEjectedDecks))
