#pragma once

#include "game/world/conditions/Container.h"

/// Holds enemies who are told together to leave the player alone (DisableChildren), and to hunt him again (EnableChildren). They stay visible all the time.
class EnemyAggroContainer : public Container {
    COMPONENT(EnemyAggroContainer, Container)
public:
    void Enable(Ref<Object> child, bool enable) override;
    bool IsEnabled(Ref<Object> child) override;
    bool ShouldIgnore(Ref<Object>) override { return false; }
};
