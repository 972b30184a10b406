/*
 * Turns the distance between two objects into a share from 0 to 1 and hands it to the method that
 * subclasses supply. The target is settled once, at the first frame or the first measurement,
 * whichever comes first, and Init() runs right after that.
 */
#include "game/core/entities/ObjectDistanceLogic.h"

#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"

void ObjectDistanceLogic::FirstFrame() { Initialize(); }

void ObjectDistanceLogic::Initialize() {
    if (std::exchange(hasInitialized, true)) return;
    if (usePlayer) {
        target = ScenePlayer::player ? ScenePlayer::player->object : nullptr;
    } else if (useCamera) {
        target = SceneCamera::mainCameraTransform;
    }
    if (!selfTarget) selfTarget = object;
    Init();
}

void ObjectDistanceLogic::Frame() { DoDistanceLogic(); }

void ObjectDistanceLogic::DoDistanceLogic() {
    Initialize();
    // Without a target the last measured distance stands, which is 0 at first.
    float distance = playerDistance;
    if (target) {
        const Vector3 way = target->Position() - selfTarget->Position();
        distance = onlyInYDirection ? std::abs(way.y) : way.Length();
    }
    playerDistance = std::clamp(distance, minDistance, maxDistance);
    if (onlyIfAbove && target && target->Position().y <= selfTarget->Position().y) return;
    // Both distances may be the same: then there is nothing between near and far.
    const float closeness = 1 - Clamp01((distance - minDistance) / std::max(maxDistance - minDistance, 1e-5f));
    // With limits of 0 and 10, a distance of 4 gives 0.6, or 0.4 when inverse.
    DoDistanceLogic(inverse ? 1 - closeness : closeness);
}

REGISTER_COMPONENT(ObjectDistanceLogic, FIELDS(minDistance, maxDistance, onlyInYDirection, onlyIfAbove, inverse, usePlayer, useCamera, target, selfTarget))
