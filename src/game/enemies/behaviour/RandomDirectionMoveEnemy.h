#pragma once

#include "game/enemies/behaviour/PatternMoveEnemy.h"

/// Turns any way, or goes on, at even intervals.
class RandomDirectionMoveEnemy : public PatternMoveEnemy {
    COMPONENT(RandomDirectionMoveEnemy, PatternMoveEnemy)
public:
    float changeDirectionInterval = 2;

    float getInterval() override { return changeDirectionInterval; }
    Direction getDirection() override;
};
