#pragma once

#include "game/characters/scenes/NpcScene.h"

class BunBoss;

/// She has been hit by her own axe, and isn't done.
class TutorialBunBossScene2 : public NpcScene {
    COMPONENT(TutorialBunBossScene2, NpcScene)
public:
    Ref<BunBoss> boss;
    /// Seconds.
    float phase2WarmupTime = 1;
    bool startFightOnce = true;

    void StartBossFight();

    void StartScene() override;
    void PerformCustomAction(const std::string& anAction) override;
};
