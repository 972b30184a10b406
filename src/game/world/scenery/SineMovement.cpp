/*
 * Sets the local position afresh each frame from a sine of the clock, so the object swings around
 * its parent's origin.
 */
#include "game/world/scenery/SineMovement.h"

#include <cmath>

#include "engine/core/Clock.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"

void SineMovement::FirstFrame() {
    myStagger = stagger;
    // The counter is shared by the instances, so the next one's wave runs 0.1 seconds ahead of
    // this one's.
    stagger += 0.1f;
}

void SineMovement::Frame() {
    const float way = distance * std::sin((Clock::Time() + myStagger) * speed);
    const Vector3 scale = object->WorldScale();
    object->SetLocalPosition({xDirection ? way * scale.x : 0, yDirection ? way * scale.y : 0});
}

REGISTER_COMPONENT(SineMovement, FIELDS(speed, distance, xDirection, yDirection))
