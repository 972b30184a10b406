#pragma once

#include "engine/core/Component.h"

/// Carries the player along while he is in its trigger area: a current, a moving floor.
class MovePlayerArea : public Component {
    COMPONENT(MovePlayerArea, Component)
public:
    /// Units a second.
    Vector3 playerMove;

    void TriggerStay(Ref<Collider> other) override;
};
