#pragma once

#include "game/enemies/behaviour/PatternMoveEnemy.h"

/// An enemy behind a blade that always turns the same way, at uneven intervals.
class RandomIntervalMoveEnemy : public PatternMoveEnemy {
    COMPONENT(RandomIntervalMoveEnemy, PatternMoveEnemy)
public:
    enum class DirectionChange { TurnLeft, TurnRight, Reverse, ContinueForward };

    float intervalMin = 1;
    float intervalMax = 3;
    DirectionChange directionChange = DirectionChange::TurnLeft;

    float getInterval() override;
    Direction getDirection() override;
    /// The direction with this number, which may be below 0 or above 3: it counts in circles.
    static Direction GetNewDirection(int newDirection) { return static_cast<Direction>(newDirection & 3); }
};
