#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Quaternion.h"

/// Turns its object round its upright axis until it looks at somebody: a head, an eye.
class LookAt3D : public Component {
    COMPONENT(LookAt3D, Component)
public:
    bool lookEnabled = true;
    /// So much of the way in a second.
    float rotateSpeed = 10;
    bool usePlayer = true;
    Ref<Object> lookTarget;
    /// From where it looks; unset: its own place.
    Ref<Object> rotatatePoint;
    Quaternion targetRotation;

    void SetRotation(const Quaternion& anAngle) { object->SetLocalRotation(anAngle); }
    /// Degrees; 0 looks down the screen, towards the player of the game.
    void SetRotation(float anAngle);

    void FirstFrame() override;
    void Frame() override;
};
