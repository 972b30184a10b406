#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"

class Animator;
class OnscreenInput;

/// The stick that appears under a dragging finger. It writes the axes "Horizontal" and "Vertical".
class AnywhereJoystick : public Component {
    COMPONENT(AnywhereJoystick, Component)
public:
    /// Pixels from the base to where the stick is fully pushed.
    int MovementRange = 100;
    /// The base follows a finger that is further away than this, so that turning back acts soon.
    int DragJoystickRange = 200;
    /// Nobody holds the joystick; the next drag places it.
    bool moveStart = true;
    /// Where the joystick's base is, in screen pixels.
    Vector3 m_StartPos;
    Ref<Object> movingSpriteTransform;
    Ref<Object> baseSpriteTransform;
    Ref<Animator> anim;

    void MoveWithTouch(const OnscreenInput& moveTouch);
    void StopJoystick();
    bool IsInUse() const { return !moveStart; }

    void FirstFrame() override;
    void Frame() override;
    void Destroyed() override;

private:
    /// Where the base was when a scene ended with the joystick in use: whoever holds it walks on in the next one.
    static inline RunValue<std::optional<Vector3>> heldBase;

    void Place(Vector3 base);
    void Push(Vector2 position);
    void ShowArrows(bool show);
};
