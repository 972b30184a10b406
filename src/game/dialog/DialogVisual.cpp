/*
 * Moves a picture across the screen in three states. Init puts it out of sight on the left, and
 * Frame then brings it to the middle, holds it and takes it out on the right. Close only sets the
 * goal and the state; the way out and the final Destroy are left to Frame.
 */
#include "game/dialog/DialogVisual.h"

#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/maths/Maths.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/scene/SceneCamera.h"
#include "game/dialog/ScaleToFitScreen.h"

static constexpr float TopSpeed = 80;

void DialogVisual::Init(Ref<Object> aVisualPrefab) {
    // Starts far away, since GetVisualOffset has to measure the picture before it can be placed
    // beside the screen.
    visual = Instantiate(aVisualPrefab, Vector3(-9999, -9999, 0), Quaternion::AboutZ(startAngle), object);
    angle = startAngle;
    visual->SetLocalPosition({-GetVisualOffset(), tranzitionYOffset, 0});
}

Ref<Object> DialogVisual::GetTarget() { return SceneCamera::mainCamera ? SceneCamera::mainCamera->object : nullptr; }

float DialogVisual::GetVisualOffset() {
    if (visualOffset > 0) return visualOffset;
    visualOffset = 20;
    if (const Ref<SpriteRenderer> picture = visual->Get<SpriteRenderer>(); picture && picture->sprite) {
        const Ref<ScaleToFitScreen> scale = visual->Get<ScaleToFitScreen>();
        const float halfWidth = picture->Bounds().extents.x * (scale ? scale->GetScaleFactor() : 1);
        // Half the picture, half the screen and 1 to spare: a half width of 3 and a screen of 18
        // give 3 + 9 + 1 = 13. Without a picture, the 20 stands.
        visualOffset = halfWidth + SceneCamera::GetRealWorldScreenWidth() / 2 + 1;
    }
    return visualOffset;
}

void DialogVisual::Frame() {
    if (!visual) return;
    if (moveState == VisualMoveState::MoveIn) {
        if (Move({}, 0, moveInTime)) moveState = VisualMoveState::Stay;
    } else if (moveState == VisualMoveState::Stay && VirtualInput::GetButtonDown("Action")) {
        Close();
    }
    // Not part of the chain above, so that leaving begins in the very frame in which the button is
    // pressed.
    if (moveState == VisualMoveState::MoveOut && Move(endPoint, -startAngle, moveOutTime)) object->Destroy();
}

bool DialogVisual::Move(const Vector3& goal, float goalAngle, float time) {
    const Vector3 place = Smooth(visual->LocalPosition(), goal, moveVelocityRef, time, TopSpeed, Clock::FrameTime());
    angle = TurnTowards(angle, goalAngle, turningRate * Clock::FrameTime());
    visual->SetLocalPosition(place);
    visual->SetLocalRotation(Quaternion::AboutZ(angle));
    // Arrival goes by the distance alone; the turning isn't waited for.
    return Distance(place, goal) < 0.2f;
}

void DialogVisual::SetEndPoint() { endPoint = {GetVisualOffset(), tranzitionYOffset, 0}; }

void DialogVisual::Close() {
    SetEndPoint();
    moveState = VisualMoveState::MoveOut;
}

REGISTER_COMPONENT(DialogVisual, FIELDS(moveInTime, moveOutTime, startAngle, turningRate, tranzitionYOffset))
