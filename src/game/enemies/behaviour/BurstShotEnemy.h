#pragma once

#include "game/enemies/behaviour/ShootingEnemy.h"

/// Shoots several times at once, and pushes each shot another way.
class BurstShotEnemy : public ShootingEnemy {
    COMPONENT(BurstShotEnemy, ShootingEnemy)
public:
    /// One for each shot.
    std::vector<Vector2> bulletInitialForces{{}, {}, {}};

    void DoAttack() override;
    void AuthoringDefaults() override;
};
