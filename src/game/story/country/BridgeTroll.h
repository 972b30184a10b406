#pragma once

#include "game/story/country/BridgeTrollBase.h"

class BridgelessTroll;
class TextBubble;

/// Lets nobody over his bridge who can't answer three riddles, and the third one has no answer. Whoever just walks past him
/// breaks his heart.
class BridgeTroll : public BridgeTrollBase {
    COMPONENT(BridgeTroll, BridgeTrollBase)
public:
    /// What becomes of him another day.
    Ref<BridgelessTroll> bridgelessTroll;
    /// So far above him the player has come past.
    float playerYDistanceTrigger = 2;
    bool ranPast = false;
    bool impossibleRiddle = false;
    bool loopLaughter = false;
    int laughterIndex = 1;
    bool currentlyLaughing = false;
    Ref<TextBubble> laughBubble;
    Routine laughCoroutine;
    /// His animator has forgotten how he feels.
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
