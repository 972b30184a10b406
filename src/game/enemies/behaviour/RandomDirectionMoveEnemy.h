#pragma once

#include "game/enemies/behaviour/PatternMoveEnemy.h"

/// An enemy behind a blade that turns any way, or goes on, at even intervals.
class RandomDirectionMoveEnemy : public PatternMoveEnemy {
    COMPONENT(RandomDirectionMoveEnemy, PatternMoveEnemy)
public:
    float changeDirectionInterval = 2;

    float getInterval() override { return changeDirectionInterval; }
    Direction getDirection() override;
};
