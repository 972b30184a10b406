#pragma once

#include "engine/core/Component.h"

/// What belongs to Rodazu at home. It isn't there while she is in the broken world.
class BunHouseSpawner : public Component {
    COMPONENT(BunHouseSpawner, Component)
public:
    static bool IsBunAway();

    void FirstFrame() override;
};

/// The same for her axe.
class BunAxeHouseDisabler : public BunHouseSpawner {
    COMPONENT(BunAxeHouseDisabler, BunHouseSpawner)
};
