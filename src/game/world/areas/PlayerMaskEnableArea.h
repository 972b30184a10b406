#pragma once

#include "game/world/areas/WhilePlayerHere.h"

/// Masks of the scenery hide the player in here, or show him.
class PlayerMaskEnableArea : public WhilePlayerHere {
    COMPONENT(PlayerMaskEnableArea, WhilePlayerHere)
public:
    /// 0: masks don't matter, 1: he is seen inside them, 2: outside.
    int interaction = 2;

protected:
    void Affect(bool isHere) override;
};
