#pragma once

#include "engine/core/Component.h"

class DisableContainer;
class EnemyAggroContainer;

/// Takes whoever comes here to another floor. With the player, the scenery and the enemies of the two floors change over.
class EntityFloorChangeTrigger : public Component {
    COMPONENT(EntityFloorChangeTrigger, Component)
public:
    int changeToFloor = 0;
    Ref<DisableContainer> containerToDisableIfPlayer;
    Ref<DisableContainer> containerToEnableIfPlayer;
    /// They leave him alone from now on.
    Ref<EnemyAggroContainer> enemiesToDeAggro;
    Ref<EnemyAggroContainer> enemiesToAggro;
    /// Holds areas that enemies are pushed out of.
    Ref<Object> moveOutsideAreas;

    void TriggerEnter(Ref<Collider> other) override;
};
