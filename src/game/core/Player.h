#pragma once

#include "game/core/Hittable.h"

/// The player's body.
class Player : public Hittable {
    COMPONENT(Player, Hittable)
public:
    /// What hurt him last.
    std::string lastHitBy;

    void SetHitBy(const std::string& aHazardName) { lastHitBy = aHazardName; }
    void GainHealth(int aHealth);
    float GetMoneyMagnetRange() const;
};
