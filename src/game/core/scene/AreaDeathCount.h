#pragma once

#include <string>

#include "engine/core/Component.h"

/// Lets the save know how often the player has died in an area.
class AreaDeathCount : public Component {
    COMPONENT(AreaDeathCount, Component)
public:
    std::string areaKey;
    std::string deathCountSuffix = "DeathCount";

    std::string GetFullKey() const { return areaKey + deathCountSuffix; }
    void OnPlayerDeath();
    void FirstFrame() override;
};
