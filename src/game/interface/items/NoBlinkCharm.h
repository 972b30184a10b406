#pragma once

#include "game/interface/items/WearableItem.h"

/// Every hit is followed by a moment of safety.
class NoBlinkCharm : public WearableItem {
    COMPONENT(NoBlinkCharm, WearableItem)
public:
    bool PerformItemAction() override;
};
