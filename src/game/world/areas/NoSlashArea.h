#pragma once

#include "game/world/areas/WhilePlayerHere.h"

/// A trigger area in which the player keeps his sword down: among friends, and in houses.
class NoSlashArea : public WhilePlayerHere {
    COMPONENT(NoSlashArea, WhilePlayerHere)
public:
    bool onlyIfNoEnemiesNearby = false;
    float enemiesNearbyRadius = 10;
    bool onlyIfPlayerFacing = false;
    /// Degrees.
    float facingThreshold = 80;

    /// Whether it keeps the player from slashing now.
    bool IsNoSlashValid() const;

protected:
    void Affect(bool isHere) override;

private:
    bool NoEnemies() const;
    bool PlayerFacing() const;
};
