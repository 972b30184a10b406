#pragma once

#include <vector>

#include "engine/core/Component.h"

/// Pushes the eyes below it out of the torso and draws them in again.
class AbyssalBossTorsoEyeController : public Component {
    COMPONENT(AbyssalBossTorsoEyeController, Component)
public:
    struct Eye {
        Ref<Object> transform;
        // As seen from the torso.
        Vector3 outPosition;
        Vector3 inPosition;
        Vector3 currentVelocity;
        float smooth = 0;
    };

    /// Unset: its own object.
    Ref<Object> torsoCenterPoint;
    std::vector<Eye> eyes;
    bool eyesOut = false;
    float maxSpeed = 10;

    void FirstFrame() override;
    void Frame() override;
};
