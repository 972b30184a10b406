#pragma once

#include "game/characters/scenes/NpcScene.h"

class BunBoss;

/// Rodazu's talk after her own axe has hit her. The second phase of her fight begins when it ends.
class TutorialBunBossScene2 : public NpcScene {
    COMPONENT(TutorialBunBossScene2, NpcScene)
public:
    Ref<BunBoss> boss;
    /// Seconds from the end of the talk to the second phase.
    float phase2WarmupTime = 1;
    bool startFightOnce = true;

    void StartBossFight();

    void StartScene() override;
    void PerformCustomAction(const std::string& anAction) override;
};
