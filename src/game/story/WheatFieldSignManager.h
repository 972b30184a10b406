#pragma once

#include "engine/core/Component.h"

/// Keeps count of what the player cuts in the wheat field, for the signs that answer it on his next visit.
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

    void IncrementWheatSlashCount();
    bool CanUpdateWheatSigns() const;
};
