#pragma once

#include "game/core/scene/ScreenEffects.h"
#include "game/world/areas/WhilePlayerHere.h"

/// Makes bright places of the picture shine while the player is in its trigger area. Of several such areas the one with the highest priority counts.
class BloomArea : public WhilePlayerHere {
    COMPONENT(BloomArea, WhilePlayerHere)
public:
    float bloomFactor = 0.5f;
    /// A rate, as for ScreenEffects::ChangeBloom.
    float bloomSpeed = 0.1f;
    /// Below 0 the area has no effect.
    int priority = 0;

protected:
    void Affect(bool isHere) override;
};
