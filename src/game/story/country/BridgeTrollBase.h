#pragma once

#include "game/characters/npc/NPC.h"

class ParticleSystem;

/// Base of the bridge troll, wherever he asks riddles. He judges an answer with his thumb; that animation calls EndThumb to go on.
class BridgeTrollBase : public NPC {
    COMPONENT(BridgeTrollBase, NPC)
public:
    // What he remembers, wherever he is.
    static constexpr const char* ranPastKey = "RanPast";
    static constexpr const char* ranPastTimePeriodKey = "RanPastTimePeriod";
    static constexpr const char* pursueRiddlesKey = "PursueRiddles";

    Ref<AudioClip> correctAnswerSound;
    Ref<AudioClip> incorrectAnswerSound;
    Ref<AudioClip> runPastSound;
    Ref<ParticleSystem> successParticle;
    Ref<ParticleSystem> failureParticle;
    /// He sells nothing: whoever wants something gets a riddle.
    bool riddleShop = false;
    // What he says to that, and what from the second time on.
    std::string riddleShopDialog;
    std::string riddleShopDialogRepeat;
    bool shopDialogRepeat = false;
    bool haltOnNotice = true;
    bool enableInteractOnLoose = false;

    void OnCorrectAnswer() { ShowThumb("thumbsUp"); }
    void OnIncorrectAnswer() { ShowThumb("thumbsDown"); }
    /// His thumb has been seen: the talk goes on, if there is still somebody to talk to.
    void EndThumb();
    void SetShopDialogRepeat(bool isRepeat) { shopDialogRepeat = isRepeat; }

    std::string GetCharacterName() override { return "BridgeTroll"; }
    bool CanPurchaseItem(Ref<ShopItem> item) override;
    void PerformCustomAction(const std::string& anAction) override;
    void OnLoosePlayer() override;
    void FirstFrame() override;

protected:
    /// He shows his thumb, and can't be talked to until it has been seen.
    TimedState isShowingThumb;

private:
    void ShowThumb(const char* trigger);
};
