#pragma once

#include "engine/maths/Vector3.h"
#include "game/dialog/DialogObject.h"

/// A picture that swings in from the left, stays until the player presses the action button, and leaves to the right.
class DialogVisual : public DialogObject {
    COMPONENT(DialogVisual, DialogObject)
public:
    enum class VisualMoveState { MoveIn, Stay, MoveOut };

    float moveInTime = 0.35f;
    float moveOutTime = 0.4f;
    /// Degrees, and degrees a second.
    float startAngle = 15;
    float turningRate = 15;
    /// How much higher the picture is while off the screen.
    float tranzitionYOffset = 0;
    Ref<Object> visual;
    VisualMoveState moveState = VisualMoveState::MoveIn;

    void Init(Ref<Object> aVisualPrefab);
    /// The camera's object.
    Ref<Object> GetTarget() override;
    void Close() override;
    /// Sets the place to which the picture leaves.
    void SetEndPoint();

    void Frame() override;

private:
    float GetVisualOffset();
    /// True when it has arrived.
    bool Move(const Vector3& goal, float goalAngle, float time);

    float angle = 0;
    Vector3 moveVelocityRef;
    float visualOffset = -1;
    Vector3 endPoint;
};
