/*
 * Moves the object in each physics step, then sends it back to its start once it is through.
 */
#include "game/world/scenery/LoopingPan.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"

void LoopingPan::FirstFrame() { startPosition = Position(); }

void LoopingPan::PhysicsStep() {
    SetPosition(Position() + velocity * Clock::PhysicsStepTime);
    // Any overshoot is dropped, so each round starts from exactly the same place.
    if (IsThrough()) SetPosition(startPosition);
}

bool LoopingPan::IsThrough() const {
    // Measured straight from the start, in whatever direction the object went.
    if (!loopPosition) return Distance(Position(), startPosition) > loopDistance;
    const float beyond = Position().x - loopPosition->Position().x;
    return whenLeftOfPosition ? beyond < 0 : beyond > 0;
}

REGISTER_COMPONENT(LoopingPan, FIELDS(velocity, loopDistance, loopPosition, whenLeftOfPosition))
