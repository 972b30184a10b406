#pragma once

#include "engine/core/Component.h"

class EnemyAggroContainer;

/// Whoever comes here wakes a group of enemies.
class EnemyAggroTrigger : public Component {
    COMPONENT(EnemyAggroTrigger, Component)
public:
    Ref<EnemyAggroContainer> enemiesToAggro;

    void TriggerEnter(Ref<Collider> other) override;
};
