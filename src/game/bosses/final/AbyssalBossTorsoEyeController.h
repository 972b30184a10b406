#pragma once

#include <vector>

#include "engine/core/Component.h"

/// Pushes the eyes, this object's children, out of the final boss's torso before it shoots spikes, and draws them in afterwards.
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

    /// Where the eyes are drawn in to. Unset: this component's object.
    Ref<Object> torsoCenterPoint;
    std::vector<Eye> eyes;
    bool eyesOut = false;
    float maxSpeed = 10;

    void FirstFrame() override;
    void Frame() override;
};
