/*
 * Once the base class has placed the reflection, compares its position with that of the last frame
 * and leaves a ripple if it moved far enough and no cooldown runs.
 */
#include "game/world/scenery/ReflectionWithRipples.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"

void ReflectionWithRipples::Frame() {
    Base::Frame();
    const Vector3 place = Position();
    if (Distance(place, lastPos) > rippleSpeedThreshold && !rippleCooldown) {
        Instantiate(ripplePrefab, place + Vector3(0, yOffset), object->Rotation());
        Begin(rippleCooldown, rippleInterval);
    }
    // Stored during the cooldown too, so the distance covers a single frame.
    lastPos = place;
}

REGISTER_COMPONENT(ReflectionWithRipples, FIELDS(ripplePrefab, rippleInterval, rippleSpeedThreshold))
