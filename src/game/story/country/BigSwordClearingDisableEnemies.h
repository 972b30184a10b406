#pragma once

#include "engine/core/Component.h"

/// Whoever steps into this clearing is left alone by every enemy of the place.
class BigSwordClearingDisableEnemies : public Component {
    COMPONENT(BigSwordClearingDisableEnemies, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
