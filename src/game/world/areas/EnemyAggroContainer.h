#pragma once

#include "game/world/conditions/Container.h"

/// Enemies who can be told together to leave the player alone, and to hunt him again.
class EnemyAggroContainer : public Container {
    COMPONENT(EnemyAggroContainer, Container)
public:
    void Enable(Ref<Object> child, bool enable) override;
    bool IsEnabled(Ref<Object> child) override;
    bool ShouldIgnore(Ref<Object>) override { return false; }
};
