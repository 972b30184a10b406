#pragma once

#include "engine/core/Component.h"

class BunBoss;

/// All that belongs to Rodazu's boss fight. It is there once the sad machine has crushed her, and goes when she is beaten.
class TutorialBunBossContainer : public Component {
    COMPONENT(TutorialBunBossContainer, Component)
public:
    Ref<BunBoss> bunBoss;

    void FirstFrame() override;
    void Disabled() override;
};
