#pragma once

#include "game/core/entities/Direction.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/world/areas/TrackObjectsInside.h"

/// Makes room for the player where he comes up: pushes enemies out of an area.
class MoveEnemiesOutsideArea : public TrackObjectsInside<Enemy> {
    COMPONENT(MoveEnemiesOutsideArea, Component)
public:
    using Direction = ::Direction;

    Direction moveDirection = Direction::Down;
    float moveAmount = 0.1f;
    /// Steps that are left for its whole life.
    int maxRuns = 10000;
    // One step.
    float xMove = 0;
    float yMove = 0;
    Box myBounds;

    void Trigger() override;

    void FirstFrame() override;
};
