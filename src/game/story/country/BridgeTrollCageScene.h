#pragma once

#include "game/characters/scenes/NpcScene.h"

class Animator;
class AudioClip;
class DisableContainer;
class Hittable;
class SpriteRenderer;

/// Locked up with the troll, the player has to get through six riddles. What he answers hardly matters.
class BridgeTrollCageScene : public NpcScene {
    COMPONENT(BridgeTrollCageScene, NpcScene)
public:
    Ref<SpriteRenderer> shadowRenderer;
    Ref<Object> noSlashArea;
    /// The bars that can be struck.
    std::vector<Ref<Hittable>> cageHittables;
    int cageHitTimes = 0;
    /// Whoever has struck them that often may go on.
    int cageHitThreshold = 15;
    Ref<Animator> cageAnimator;
    // What goes with the troll, and what comes.
    std::vector<Ref<Object>> deleteOnExit;
    std::vector<Ref<Object>> enableOnExit;
    Ref<DisableContainer> shortcutContainer;
    bool doingRiddles = false;
    int numberCorrect = 0;
    /// Answers that were "time".
    int numberTime = 0;
    bool saidThreeCorrect = false;
    /// Where he goes on after that.
    std::string dialogKeyBeforeThreeCorrect;
    bool openCageOnce = true;
    bool exitAreaOnce = true;
    Ref<AudioClip> openCageSound;

    // His animations may call these; time does it otherwise.
    void FixCageShadow();
    void EnableNoSlash();
    void OpenCage();
    void ExitArea();

    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void FirstFrame() override;

private:
    NextPoint Greet();
    NextPoint GoOn(const std::string& point);
    NextPoint JudgeAnswer(const std::string& riddle, int answer);
    Routine OpenLater();
    void CountHit() { ++cageHitTimes; }
};
