#pragma once

#include "engine/core/Component.h"

/// Carries the player along: a current, a moving floor.
class MovePlayerArea : public Component {
    COMPONENT(MovePlayerArea, Component)
public:
    /// Units a second.
    Vector3 playerMove;

    void TriggerStay(Ref<Collider> other) override;
};
