#pragma once

#include "game/core/entities/Direction.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/world/areas/TrackObjectsInside.h"

/// Pushes the enemies in its trigger area out of it when Trigger is called. An EntityFloorChangeTrigger makes room that way for the player who changes floors.
class MoveEnemiesOutsideArea : public TrackObjectsInside<Enemy> {
    COMPONENT(MoveEnemiesOutsideArea, Component)
public:
    using Direction = ::Direction;

    Direction moveDirection = Direction::Down;
    float moveAmount = 0.1f;
    /// How many steps it can still push, for all enemies and calls together.
    int maxRuns = 10000;
    // One step.
    float xMove = 0;
    float yMove = 0;
    Box myBounds;

    void Trigger() override;

    void FirstFrame() override;
};
