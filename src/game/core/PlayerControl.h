#pragma once

#include "engine/core/Component.h"

/// Moves the player's body as the player wants.
class PlayerControl : public Component {
    COMPONENT(PlayerControl, Component)
public:
    /// Where the body faces, of length 1.
    Vector3 direction{0, -1, 0};

    /// Degrees from straight up, to the left.
    float GetAngleFacing() const;
    void StompPlayer();
};
