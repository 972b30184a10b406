#pragma once

#include "game/world/conditions/DespawnIf.h"

/// What belongs to Rodazu at home. It isn't there while she is in the broken world.
class BunHouseSpawner : public DespawnIf {
    COMPONENT(BunHouseSpawner, DespawnIf)
public:
    static bool IsBunAway();

    bool IsTrue() override { return IsBunAway(); }
};

/// The same for her axe.
class BunAxeHouseDisabler : public BunHouseSpawner {
    COMPONENT(BunAxeHouseDisabler, BunHouseSpawner)
};
