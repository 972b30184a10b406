#pragma once

#include "game/enemies/hazards/Hazard.h"

/// A swing that names the enemy it belongs to.
class EnemySlash : public Hazard {
    COMPONENT(EnemySlash, Hazard)
public:
    std::string GetHazardName() const override;
};
