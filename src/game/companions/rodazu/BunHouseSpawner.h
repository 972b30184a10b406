#pragma once

#include "game/world/conditions/DespawnIf.h"

/// Removes what belongs to Rodazu at home, such as her yard, once the sad machine has crushed her. In the post-game it is back.
class BunHouseSpawner : public DespawnIf {
    COMPONENT(BunHouseSpawner, DespawnIf)
public:
    static bool IsBunAway();

    bool ShouldDespawn() override { return IsBunAway(); }
};

/// Removes Rodazu's axe under the same condition.
class BunAxeHouseDisabler : public BunHouseSpawner {
    COMPONENT(BunAxeHouseDisabler, BunHouseSpawner)
};
