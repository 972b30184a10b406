#pragma once

#include "engine/core/Component.h"

class DisableContainer;
class EnemyAggroContainer;

/// Takes whoever enters its trigger area to another floor. When it is the player, the scenery and the enemies of the two floors change over.
class EntityFloorChangeTrigger : public Component {
    COMPONENT(EntityFloorChangeTrigger, Component)
public:
    int changeToFloor = 0;
    Ref<DisableContainer> containerToDisableIfPlayer;
    Ref<DisableContainer> containerToEnableIfPlayer;
    /// These enemies leave the player alone from now on.
    Ref<EnemyAggroContainer> enemiesToDeAggro;
    Ref<EnemyAggroContainer> enemiesToAggro;
    /// Holds MoveEnemiesOutsideAreas, which push enemies out of the player's way.
    Ref<Object> moveOutsideAreas;

    void TriggerEnter(Ref<Collider> other) override;
};
