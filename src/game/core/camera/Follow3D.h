#pragma once

#include "engine/core/Component.h"

/// Moves a camera smoothly after the player through a view with depth, and lets it look at him.
class Follow3D : public Component {
    COMPONENT(Follow3D, Component)
public:
    Ref<Object> target;
    /// Takes the player for the target.
    bool targetPlayer = true;
    /// How far the camera stays behind its target, measured along the ground.
    float targetDistance = 10;
    float cameraRise = 5;
    /// What the camera looks at, with its target in between.
    Ref<Object> focusTarget;
    /// Where the camera looks without a `focusTarget`.
    Vector3 focusDirection{0, 1, 0};
    Vector3 targetPos;
    float maxSpeed = 100;
    /// Seconds that it takes to catch up.
    float smoothness = 0.3f;
    Vector3 currentPosSpeed;

    void MoveInstantly() { Follow(true); }
    /// Turns smoothly, each angle the short way round. `velocity` is kept by the caller between calls.
    static Quaternion SmoothDampQuaternion(const Quaternion& current, const Quaternion& target, Vector3& velocity, float smoothTime);

    void FirstFrame() override;
    void LateFrame() override { Follow(false); }

private:
    void Follow(bool instantly);
    Vector3 Aim() const;
};
