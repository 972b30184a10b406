#pragma once

#include "game/characters/scenes/NpcScene.h"

class Animator;
class MusicChunk;
class RollerGolem;

/// He shows what stands behind his curtain. From the third time on, everybody knows.
class SwordHeadRollerGolemScene : public NpcScene {
    COMPONENT(SwordHeadRollerGolemScene, NpcScene)
public:
    /// Can be knocked down, too.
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

    void StartScene() override;
    void PerformCustomAction(const std::string& anAction) override;
    void EndScene() override;
    void Disabled() override;

private:
    bool StillTalks() const { return attempt <= 2; }
    void OpenCurtain();
    void StartFight();
};
