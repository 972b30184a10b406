#pragma once

#include "game/world/scenery/WindAnimated.h"

/// A stalk of wheat that sways in the wind until a WheatManager cuts it.
class SlashableWheat : public WindAnimated {
    COMPONENT(SlashableWheat, WindAnimated)
public:
    Ref<Sprite> slashedSprite;
    Ref<Object> deathPoof;
    bool once = true;

    /// Cuts the stalk. Its stubble stays and moves no more.
    void SlashWheat();
};
