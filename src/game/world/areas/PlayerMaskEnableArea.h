#pragma once

#include "game/world/areas/WhilePlayerHere.h"

/// Lets masks of the scenery hide parts of the player while he is in this trigger area: his boots in shallow water.
class PlayerMaskEnableArea : public WhilePlayerHere {
    COMPONENT(PlayerMaskEnableArea, WhilePlayerHere)
public:
    /// 0: masks don't matter, 1: the player is seen inside them only, 2: outside them only.
    int interaction = 2;

protected:
    void Affect(bool isHere) override;
};
