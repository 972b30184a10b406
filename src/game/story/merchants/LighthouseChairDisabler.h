#pragma once

#include "game/world/conditions/DespawnIf.h"

/// Removes the chair that the player can sit in while Gramps is still in the lighthouse, and while Joxxi sits there as the mayor.
class LighthouseChairDisabler : public DespawnIf {
    COMPONENT(LighthouseChairDisabler, DespawnIf)
public:
    bool ShouldDespawn() override;
};
