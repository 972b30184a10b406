#pragma once

#include "game/world/conditions/DespawnIf.h"

/// Removes Gramps' chair, in which the player can sit, until Gramps has left the lighthouse, and while Joxxi sits there as the mayor.
class LighthouseChairDisabler : public DespawnIf {
    COMPONENT(LighthouseChairDisabler, DespawnIf)
public:
    bool IsTrue() override;
};
