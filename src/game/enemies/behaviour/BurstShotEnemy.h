#pragma once

#include "game/enemies/behaviour/ShootingEnemy.h"

/// An enemy that shoots several times at once, like the puffball, and pushes each shot another way.
class BurstShotEnemy : public ShootingEnemy {
    COMPONENT(BurstShotEnemy, ShootingEnemy)
public:
    /// The push that each shot gets.
    std::vector<Vector2> bulletInitialForces{{}, {}, {}};

    void DoAttack() override;
    void AuthoringDefaults() override;
};
