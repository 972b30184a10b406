#pragma once

#include "game/world/scenery/WindAnimated.h"

/// A stalk that the sword cuts.
class SlashableWheat : public WindAnimated {
    COMPONENT(SlashableWheat, WindAnimated)
public:
    Ref<Sprite> slashedSprite;
    Ref<Object> deathPoof;
    bool once = true;

    /// Its stubble stays and moves no more.
    void SlashWheat();
};
