#pragma once

#include "game/characters/npc/Interactive.h"

/// Makes the device vibrate when the player uses its object, so that he feels whether it can.
class HapticsTest : public Interactive {
    COMPONENT(HapticsTest, Interactive)
public:
    void OnInteract() override;
    void AuthoringDefaults() override;
};
