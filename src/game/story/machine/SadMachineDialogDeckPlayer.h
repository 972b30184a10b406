#pragma once

#include "game/world/things/AskToUseItem.h"

class Animator;
class AudioClip;
class SadMachineDialogDeckScene;

/// The tape player beside the sad machine in its cave. The player puts in a tape, and the one that was in it lies beside it again.
class SadMachineDialogDeckPlayer : public AskToUseItem {
    COMPONENT(SadMachineDialogDeckPlayer, AskToUseItem)
public:
    Ref<SadMachineDialogDeckScene> sadMachineDeckScene;
    Ref<AudioClip> useSound;
    Ref<AudioClip> stopSound;
    /// For the very first tape. Others have their own words.
    std::string useItemDialogKey;
    std::string replayTapeQuestion;
    std::string replayTapeVerb;
    std::string replayTapeKey;
    /// Their parameter "active" is set while a tape plays.
    std::vector<Ref<Animator>> activateAnimators;
    bool isMachineActive = false;
    /// The tapes as they lie there when they have come out again, in their order.
    std::vector<Ref<Object>> respawnEjectedDecks;
    static constexpr const char* insertedDeckPrefix = "INSERTED_DECK_";
    static constexpr const char* playedDeckPrefix = "PLAYED_DECK_";

    void RespawnAllEjectedDecks();
    /// Counted from 1; 0 is none.
    void RespawnEjectedDeck(int aDialogDeckIndex);
    bool HasDeckBeenUsed() const;
    void SetDeckAsUsedOnce();
    void SetMachineActive(bool anActive);
    void CheckAchievement();
    /// The answer to `replayTapeQuestion`: 0 plays the tape again.
    void ReplayTape(int aResult);

    bool CanShowDescription() override { return Base::CanShowDescription() && !isMachineActive; }
    /// A tape that hasn't been played comes first.
    Ref<Item> GetItemToUse() override;
    void CheckIfPerformingItemAction(int aResult) override;
    void PerformItemAction(Ref<Item> aItem) override;
    void OnInteract() override;
    void FirstFrame() override;

private:
    Ref<Object> GetEjectedDeck(int aDialogDeckIndex) const;
    void OfferReplay();
    /// Shows a text, and lets the player go when he has read it.
    void TellPlayer(const std::string& aKey);
    void StartPlaying();
};
