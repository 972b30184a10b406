#pragma once

#include "game/characters/scenes/NpcScene.h"

class Animator;
class MusicChunk;
class RollerGolem;

/// The sword head opens his curtain, and the fight with the roller golem begins: from the third time on without a word.
class SwordHeadRollerGolemScene : public NpcScene {
    COMPONENT(SwordHeadRollerGolemScene, NpcScene)
public:
    /// The curtain. The player can knock it down, too.
    Ref<Animator> curtainAnimator;
    Ref<RollerGolem> rollerGolem;
    Ref<MusicChunk> bossMusic;
    Ref<Animator> capeAnimator;
    std::string duringFightDialogKey = "duringRollerFight";
    Ref<Object> cameraFocusPoint;
    Ref<Object> golemFocusPoint;
    std::vector<Ref<Object>> deleteAtBossStart;
    std::string attemptKey = "RollerGolemAttempt";
    std::string secondAttemptNoticeDialogs = "rollerGolemNoticeDialogs";
    int attempt = 1;

    void FirstFrame() override;
    bool CanPlayScene() override;
    void StartScene() override;
    void PerformCustomAction(const std::string& anAction) override;
    void EndScene() override;
    void Disabled() override;

private:
    bool StillTalks() const { return attempt <= 2; }
    void OpenCurtain();
    void StartFight();
    /// Whoever left right after his victory finds the stage as he left it.
    Routine ClearStageOfBeatenGolem();
};
