/*
 * Finds each frame the point of the surface closest to the target, shifts it by the offset and
 * puts `lookObject` there. The position is set outright, so it follows the target without delay.
 */
#include "game/world/looks/LookAtAlong3DSurface.h"

#include "engine/data/Register.h"
#include "engine/physics/Solid.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

void LookAtAlong3DSurface::FirstFrame() {
    if (usePlayer && ScenePlayer::player) lookTarget = ScenePlayer::player->object;
    if (!centerPoint && surface) centerPoint = surface->object;
}

void LookAtAlong3DSurface::Frame() {
    if (!scriptEnabled || !surface || !centerPoint || !lookObject || !lookTarget) return;
    const Vector3 nearest = surface->ClosestPoint(lookTarget->Position());
    // The sign chooses the direction and the size gives the distance: 0.5 goes half a unit from
    // the surface point towards `centerPoint`, -0.5 half a unit towards `lookTarget`.
    const Vector3 goal = (offsetTowardsCenter >= 0 ? centerPoint : lookTarget)->Position();
    lookObject->SetPosition(MoveTowards(nearest, goal, std::abs(offsetTowardsCenter)));
}

REGISTER_COMPONENT(LookAtAlong3DSurface, FIELDS(scriptEnabled, surface, centerPoint, lookObject, lookTarget, usePlayer, offsetTowardsCenter))
