#pragma once

#include "game/enemies/hazards/Hazard.h"

/// An enemy's swing. The player is told that this enemy killed him.
class EnemySlash : public Hazard {
    COMPONENT(EnemySlash, Hazard)
public:
    std::string GetHazardName() const override;
};
