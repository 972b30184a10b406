#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Quaternion.h"

/// Turns its object round its upright axis until it looks at the player, or at `lookTarget`: a head, an eye.
class LookAt3D : public Component {
    COMPONENT(LookAt3D, Component)
public:
    bool lookEnabled = true;
    /// The higher, the faster it turns.
    float rotateSpeed = 10;
    bool usePlayer = true;
    Ref<Object> lookTarget;
    /// The point from which the way to `lookTarget` is measured. Unset: the object's own place.
    Ref<Object> rotatatePoint;
    Quaternion targetRotation;

    void SetRotation(const Quaternion& anAngle) { object->SetLocalRotation(anAngle); }
    /// Degrees; 0 looks down the screen, towards the player of the game.
    void SetRotation(float anAngle);

    void FirstFrame() override;
    void Frame() override;
};
