#pragma once

#include "game/world/areas/WhilePlayerHere.h"

class SwapSprites;

/// Shows the player with other sprites while he is in this trigger area: in neon light, or in a dream.
class PlayerSwapSpriteArea : public WhilePlayerHere {
    COMPONENT(PlayerSwapSpriteArea, WhilePlayerHere)
public:
    /// Holds the palettes, of which `index` names one.
    Ref<SwapSprites> sprites;
    int index = 0;

protected:
    void Affect(bool isHere) override;
};
