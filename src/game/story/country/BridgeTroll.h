#pragma once

#include "game/story/country/BridgeTrollBase.h"

class BridgelessTroll;
class TextBubble;

/// The bridge troll asks whoever wants to cross three riddles; the third has no answer. A player who just walks past shocks him.
class BridgeTroll : public BridgeTrollBase {
    COMPONENT(BridgeTroll, BridgeTrollBase)
public:
    /// The same troll on another day, after the player has walked past him.
    Ref<BridgelessTroll> bridgelessTroll;
    /// A player who is this far above the troll has walked past him.
    float playerYDistanceTrigger = 2;
    bool ranPast = false;
    bool impossibleRiddle = false;
    bool loopLaughter = false;
    int laughterIndex = 1;
    bool currentlyLaughing = false;
    Ref<TextBubble> laughBubble;
    Routine laughCoroutine;
    /// The troll has been off, and his animator has forgotten that he is in shock.
    bool resetAnim = false;

    void InitializeVariables() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void OnLoosePlayer() override;
    void Enabled() override;
    void Disabled() override;
    void Frame() override;

private:
    NextPoint AskSecondRiddle();
    NextPoint CallCorrect(const std::string& number);
    NextPoint CallIncorrect(const std::string& point);
    NextPoint Fail(const std::string& point);
    std::string ForeseeNextPoint() { return GetNextDialogKey(false); }
    void NoticeWalkingPast();
    void RestoreAnimator();
    Routine Laugh();
    void StopLaughing();
};
