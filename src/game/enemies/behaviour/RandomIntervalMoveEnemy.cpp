/*
 * Draws a new duration for each run and adds a fixed turn to the direction.
 */
#include "game/enemies/behaviour/RandomIntervalMoveEnemy.h"

#include "engine/data/Register.h"
#include "game/core/tools/RandomTools.h"

float RandomIntervalMoveEnemy::getInterval() { return RandomTools::RandomFloat(intervalMin, intervalMax); }

PatternMoveEnemy::Direction RandomIntervalMoveEnemy::getDirection() {
    // Quarter turns for each value of DirectionChange.
    constexpr int turns[]{-1, 1, 2, 0};
    // From left, 0, TurnLeft gives -1, which wraps to 3, down; from down, TurnRight gives 4, which
    // wraps to 0.
    return GetNewDirection(static_cast<int>(direction) + turns[static_cast<int>(directionChange)]);
}

REGISTER_COMPONENT(RandomIntervalMoveEnemy, FIELDS(intervalMin, intervalMax, directionChange))
