#pragma once

#include "game/world/areas/WhilePlayerHere.h"

class SwapSprites;

/// The player looks different in here: in the dark, or in a dream.
class PlayerSwapSpriteArea : public WhilePlayerHere {
    COMPONENT(PlayerSwapSpriteArea, WhilePlayerHere)
public:
    /// Holds the palettes.
    Ref<SwapSprites> sprites;
    int index = 0;

protected:
    void Affect(bool isHere) override;
};
