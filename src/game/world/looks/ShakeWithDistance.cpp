/*
 * Puts the object at its resting place plus a new random offset each time, so offsets never add up
 * to a drift. That place is taken in the first frame, and later local moves by others are
 * overwritten.
 */
#include "game/world/looks/ShakeWithDistance.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/maths/Random.h"

void ShakeWithDistance::FirstFrame() {
    Base::FirstFrame();
    originalPos = object->LocalPosition();
}

void ShakeWithDistance::DoDistanceLogic(float percentDistance) {
    // While time stands still, so does everything.
    if (Clock::FrameTime() == 0) return;
    // From 0 to 0.4, a share of 0.5 gives a reach of 0.2.
    const float reach = BlendUnclamped(minShake, maxShake, percentDistance);
    object->SetLocalPosition(originalPos + Vector3(Random::Shared().PointInCircle() * reach));
}

REGISTER_COMPONENT(ShakeWithDistance, FIELDS(minShake, maxShake))
