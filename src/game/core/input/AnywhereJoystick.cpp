/*
 * Turns a drag into two axes between -1 and 1. The first movement after a release only places the
 * base; later ones push the stick. A touch that ends, or a frame with neither touch nor mouse
 * button, sets the axes to 0 and frees the joystick for a new place.
 */
#include "game/core/input/AnywhereJoystick.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/core/input/OnscreenInput.h"
#include "game/core/input/VirtualInput.h"

namespace {
// Cuts towards zero, so less than a pixel counts as no push: 0.9 and -0.9 both become 0.
Vector2 WholePixels(Vector2 vector) { return {std::trunc(vector.x), std::trunc(vector.y)}; }
}

void AnywhereJoystick::FirstFrame() {
    m_StartPos = Position();
    movingSpriteTransform = object->Child("MovingSprite");
    baseSpriteTransform = object->Child("BaseSprite");
    if (heldBase && !Input::Touches().empty()) {
        Place(*heldBase);
        ShowArrows(true);
    }
    // Forgotten whether it was used or not, so that an old place can't turn up in a later scene.
    heldBase.reset();
}

void AnywhereJoystick::Destroyed() {
    if (!moveStart) heldBase = m_StartPos;
}

void AnywhereJoystick::MoveWithTouch(const OnscreenInput& moveTouch) {
    const OnscreenInput::Phase phase = moveTouch.GetPhase();
    if (phase == OnscreenInput::Phase::Moved || phase == OnscreenInput::Phase::Stationary) {
        if (!moveStart) {
            Push(moveTouch.GetPosition());
        } else {
            Place(Vector3(moveTouch.GetPosition()));
            if (!moveTouch.IsIndirect()) ShowArrows(true);
        }
    } else if (phase != OnscreenInput::Phase::Began) {
        StopJoystick();
    }
    VirtualInput::SetInputToTouch(moveTouch.IsIndirect());
}

void AnywhereJoystick::Place(Vector3 base) {
    moveStart = false;
    m_StartPos = base;
    baseSpriteTransform->SetPosition(m_StartPos);
    movingSpriteTransform->SetPosition(m_StartPos);
}

void AnywhereJoystick::Push(Vector2 position) {
    Vector2 push = WholePixels(position - m_StartPos);
    const float tooFar = push.Length() - static_cast<float>(DragJoystickRange);
    if (tooFar > 0) {
        // With a range of 200, a finger 250 pixels to the right pulls the base along by 50. The
        // push is then 200, which the limit of 100 below cuts down to a full 1 on the horizontal
        // axis.
        m_StartPos += Vector3(push.Normalized() * tooFar);
        baseSpriteTransform->SetPosition(m_StartPos);
        push = WholePixels(position - m_StartPos);
    }
    const float range = static_cast<float>(MovementRange);
    if (push.Length() > range) push = push.Normalized() * range;
    movingSpriteTransform->SetPosition(m_StartPos + Vector3(push));
    VirtualInput::UpdateAxis("Horizontal", push.x / range);
    VirtualInput::UpdateAxis("Vertical", push.y / range);
}

void AnywhereJoystick::StopJoystick() {
    ShowArrows(false);
    VirtualInput::UpdateAxis("Horizontal", 0);
    VirtualInput::UpdateAxis("Vertical", 0);
    moveStart = true;
}

void AnywhereJoystick::Frame() {
    if (Input::Touches().empty() && !Input::IsMouseHeld(0)) StopJoystick();
}

void AnywhereJoystick::ShowArrows(bool show) {
    if (!anim) anim = Get<Animator>();
    if (anim) anim->SetBool("showArrows", show);
}

REGISTER_COMPONENT(AnywhereJoystick, FIELDS(MovementRange, DragJoystickRange))
