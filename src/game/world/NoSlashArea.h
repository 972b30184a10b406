#pragma once

#include "engine/core/Component.h"

/// A trigger area in which the player keeps his sword down: among friends, and in houses.
class NoSlashArea : public Component {
    COMPONENT(NoSlashArea, Component)
public:
    bool onlyIfNoEnemiesNearby = false;
    float enemiesNearbyRadius = 10;
    bool playerHere = false;
    bool onlyIfPlayerFacing = false;
    /// Degrees.
    float facingThreshold = 80;

    /// Whether it keeps him from slashing now.
    bool IsNoSlashValid() const;

    void Enabled() override;
    void Disabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    bool NoEnemies() const;
    bool PlayerFacing() const;
};
