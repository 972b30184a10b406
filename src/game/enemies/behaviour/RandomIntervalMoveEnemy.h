#pragma once

#include "game/enemies/behaviour/PatternMoveEnemy.h"

/// Always turns the same way, and nobody knows when.
class RandomIntervalMoveEnemy : public PatternMoveEnemy {
    COMPONENT(RandomIntervalMoveEnemy, PatternMoveEnemy)
public:
    enum class DirectionChange { TurnLeft, TurnRight, Reverse, ContinueForward };

    float intervalMin = 1;
    float intervalMax = 3;
    DirectionChange directionChange = DirectionChange::TurnLeft;

    float getInterval() override;
    Direction getDirection() override;
    /// Counts on in circles, also below 0.
    static Direction GetNewDirection(int newDirection) { return static_cast<Direction>(newDirection & 3); }
};
