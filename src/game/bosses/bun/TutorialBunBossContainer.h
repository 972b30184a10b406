#pragma once

#include "engine/core/Component.h"

class BunBoss;

/// All that belongs to Rodazu's fight. It is there from when the machine has taken her until she is beaten.
class TutorialBunBossContainer : public Component {
    COMPONENT(TutorialBunBossContainer, Component)
public:
    Ref<BunBoss> bunBoss;

    void FirstFrame() override;
    void Disabled() override;
};
