#pragma once

#include <vector>

#include "engine/core/Component.h"

/// Keeps count of what the player cuts in the wheat field, and puts up the signs that answer it on his next visit.
class WheatFieldSignManager : public Component {
    COMPONENT(WheatFieldSignManager, Component)
public:
    static constexpr int SIGNIFICANT_WHEAT_COUNT = 6;
    static constexpr int CATACLYSMIC_WHEAT_COUNT = 100;

    /// On this visit.
    int currentSlashedWheatCount = 0;
    bool signIncremented = false;
    bool cataclysmicSignIncremented = false;
    bool alterWheatSigns = true;
    /// Each comes on top of those before it. They are children of its object.
    std::vector<Ref<Object>> signLevels;

    void IncrementWheatSlashCount();
    bool CanUpdateWheatSigns() const;

    void Created() override;
};
