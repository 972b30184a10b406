#pragma once

#include "game/world/conditions/DespawnIf.h"

/// Shows what Joxxi has lost when she ran from the broken machine to the playground, until the player has won her back there.
class StudentFoxMachineTrailSpawner : public DespawnIf {
    COMPONENT(StudentFoxMachineTrailSpawner, DespawnIf)
public:
    bool ShouldDespawn() override;
};
