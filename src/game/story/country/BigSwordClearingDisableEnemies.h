#pragma once

#include "engine/core/Component.h"

/// When the player enters this clearing, all enemies of the scene lose him and go back to their places.
class BigSwordClearingDisableEnemies : public Component {
    COMPONENT(BigSwordClearingDisableEnemies, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
