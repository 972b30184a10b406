/*
 * A routine alternates between standing and moving, and Frame pushes the body along
 * directionVector whenever the routine hasn't set paused. The routine lives from Enabled to
 * Disabled.
 */
#include "game/enemies/behaviour/PatternMoveEnemy.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

void PatternMoveEnemy::Enabled() {
    Base::Enabled();
    changeDirectionCoroutine = MoveAndTurn();
}

void PatternMoveEnemy::FirstFrame() {
    Base::FirstFrame();
    weapon = object->Child("Blade");
    // ChangeDirection first runs after the first pause, so the vector for the authored direction
    // is looked up here: down gives (0, -1, 0).
    directionVector = DIRECTIONS[static_cast<int>(direction)];
}

void PatternMoveEnemy::Frame() {
    Base::Frame();
    // No force gathers while time stands still.
    if (!paused && myBody && Clock::FrameTime() > 0) myBody->AddRelativeForce(directionVector * runSpeed);
    // Outside the condition above, so the area holds the enemy during a pause too.
    KeepInside(ground);
}

Routine PatternMoveEnemy::MoveAndTurn() {
    while (true) {
        paused = true;
        co_await Seconds(pauseDuration);
        paused = false;
        // The old direction is still in the field while getDirection runs, so a subclass can turn
        // relative to it.
        ChangeDirection(getDirection());
        co_await Seconds(getInterval());
    }
}

void PatternMoveEnemy::ChangeDirection(Direction aDirection) {
    direction = aDirection;
    directionVector = DIRECTIONS[static_cast<int>(direction)];
    if (weapon) weapon->SetAngle(ROTATION[static_cast<int>(direction)]);
}

void PatternMoveEnemy::Disabled() {
    changeDirectionCoroutine.Stop();
    paused = false;
    // Not Base::Disabled(): it stays where it has got to.
    Hittable::Disabled();
}

REGISTER_COMPONENT(PatternMoveEnemy, FIELDS(direction, runSpeed, pauseDuration, ground))
