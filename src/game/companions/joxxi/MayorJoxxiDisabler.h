#pragma once

#include "game/world/conditions/DespawnIf.h"

/// Shows Joxxi as the mayor from her election until she travels with the player again; in the post-game, whenever she isn't with him.
class MayorJoxxiDisabler : public DespawnIf {
    COMPONENT(MayorJoxxiDisabler, DespawnIf)
public:
    bool ShouldDespawn() override;
};
