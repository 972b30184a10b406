/*
 * Glides in each late frame towards a place behind the target, then turns to the focus, or to the
 * target if there is none. Aim works out that place anew each time, so a moving target or focus is
 * taken into account.
 */
#include "game/core/camera/Follow3D.h"

#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"

void Follow3D::FirstFrame() {
    // The player, if there is one, replaces a `target` that was set by hand.
    if (targetPlayer && ScenePlayer::player) target = ScenePlayer::player->object;
}

void Follow3D::Follow(bool instantly) {
    if (!target) return;
    targetPos = Aim();
    SetPosition(instantly ? targetPos : Smooth(Position(), targetPos, currentPosSpeed, smoothness, maxSpeed, Clock::FrameTime()));
    const Vector3 lookedAt = (focusTarget ? focusTarget : target)->Position();
    // Needs the place set above: the look is taken from where the camera is now, not from where it
    // is heading.
    object->SetRotation(Quaternion::Looking(lookedAt - Position(), GameController::UP_VECTOR_3D));
}

// With a focus, the camera goes to the far side of the target: target at (0, 0, 0), focus at (0,
// 10, 0) and a distance of 10 give x 0, y -10.
Vector3 Follow3D::Aim() const {
    const Vector3 place = target->Position();
    if (focusTarget) return Vector3(Vector2(place + (place - focusTarget->Position()).Normalized() * targetDistance), -cameraRise);
    return Vector3(Vector2(place - focusDirection * targetDistance), place.z + cameraRise);
}

Quaternion Follow3D::SmoothDampQuaternion(const Quaternion& current, const Quaternion& target, Vector3& velocity, float smoothTime) {
    const Vector3 from = current.Angles(), to = target.Angles();
    const auto smooth = [&](float Vector3::*axis) { return SmoothAngle(from.*axis, to.*axis, velocity.*axis, smoothTime, Infinity, Clock::FrameTime()); };
    return Quaternion::FromAngles({smooth(&Vector3::x), smooth(&Vector3::y), smooth(&Vector3::z)});
}

REGISTER_COMPONENT(Follow3D, FIELDS(target, targetPlayer, targetDistance, cameraRise, focusTarget, focusDirection, maxSpeed, smoothness))
