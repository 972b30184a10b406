#pragma once

#include "game/world/conditions/DespawnIf.h"

/// Shows Joxxi as the mayor, from her election until she travels with the player again. In the post-game she is there whenever she isn't with him.
class MayorJoxxiDisabler : public DespawnIf {
    COMPONENT(MayorJoxxiDisabler, DespawnIf)
public:
    bool IsTrue() override;
};
