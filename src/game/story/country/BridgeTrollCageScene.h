#pragma once

#include "game/characters/scenes/NpcScene.h"

class Animator;
class AudioClip;
class DisableContainer;
class Hittable;
class SpriteRenderer;

/// Locked up with the bridge troll after a defeat by Rodazu, the player answers up to six riddles, well or badly, and gets out.
class BridgeTrollCageScene : public NpcScene {
    COMPONENT(BridgeTrollCageScene, NpcScene)
public:
    Ref<SpriteRenderer> shadowRenderer;
    Ref<Object> noSlashArea;
    /// The bars that can be struck.
    std::vector<Ref<Hittable>> cageHittables;
    int cageHitTimes = 0;
    /// A player who has struck the bars this often may go on with it: EnableNoSlash no longer keeps him from it.
    int cageHitThreshold = 15;
    Ref<Animator> cageAnimator;
    // What disappears with the troll when the cage is open, and what appears.
    std::vector<Ref<Object>> deleteOnExit;
    std::vector<Ref<Object>> enableOnExit;
    Ref<DisableContainer> shortcutContainer;
    bool doingRiddles = false;
    int numberCorrect = 0;
    /// Answers that were "time".
    int numberTime = 0;
    bool saidThreeCorrect = false;
    /// The point from which the riddles go on once the troll has remarked on three right answers.
    std::string dialogKeyBeforeThreeCorrect;
    bool openCageOnce = true;
    bool exitAreaOnce = true;
    Ref<AudioClip> openCageSound;

    // The troll's animations may call these. The last two also follow some seconds after the riddles.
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
    void SaveOpenCage();
    void CountHit() { ++cageHitTimes; }
};
