#pragma once

#include "game/characters/npc/Interactive.h"

/// Lets one feel whether the device vibrates.
class HapticsTest : public Interactive {
    COMPONENT(HapticsTest, Interactive)
public:
    void OnInteract() override;
    void AuthoringDefaults() override;
};
