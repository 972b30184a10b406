/*
 * Works out each frame the angle about the Y axis that belongs to the way from `rotatatePoint` to
 * the target, and blends the local rotation towards it. Each step covers a share of what is left,
 * so the turn slows down as it gets near.
 */
#include "game/world/looks/LookAt3D.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/GameTools.h"

static Quaternion Turned(float degrees) { return Quaternion::AboutAxis({0, 1, 0}, degrees); }

void LookAt3D::FirstFrame() {
    if (usePlayer && ScenePlayer::player) lookTarget = ScenePlayer::player->object;
    if (!rotatatePoint) rotatatePoint = object;
}

void LookAt3D::SetRotation(float anAngle) { SetRotation(Turned(anAngle)); }

void LookAt3D::Frame() {
    // If the target is gone, the object keeps the rotation it last had.
    if (!lookEnabled || !lookTarget || !rotatatePoint) return;
    targetRotation = Turned(-GameTools::GetAngleBetween(lookTarget->Position(), rotatatePoint->Position()));
    // At `rotateSpeed` 10, a frame of 0.02 seconds covers 0.2 of the remaining turn. From 0.1
    // seconds on the share is held at 1, so that a slow frame doesn't turn past the target.
    SetRotation(SphericalBlend(object->LocalRotation(), targetRotation, std::min(Clock::FrameTime() * rotateSpeed, 1.0f)));
}

REGISTER_COMPONENT(LookAt3D, FIELDS(lookEnabled, rotateSpeed, usePlayer, lookTarget, rotatatePoint))
