#pragma once

#include <string>

#include "engine/core/Component.h"

/// Counts in the save how often the player has died in this scene, under the key of an area.
class AreaDeathCount : public Component {
    COMPONENT(AreaDeathCount, Component)
public:
    std::string areaKey;
    std::string deathCountSuffix = "DeathCount";

    std::string GetFullKey() const { return areaKey + deathCountSuffix; }
    void OnPlayerDeath();
    void FirstFrame() override;
};
