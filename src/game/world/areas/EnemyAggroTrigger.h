#pragma once

#include "engine/core/Component.h"

class EnemyAggroContainer;

/// Lets the enemies of an EnemyAggroContainer hunt the player from the moment when he enters this trigger area.
class EnemyAggroTrigger : public Component {
    COMPONENT(EnemyAggroTrigger, Component)
public:
    Ref<EnemyAggroContainer> enemiesToAggro;

    void TriggerEnter(Ref<Collider> other) override;
};
