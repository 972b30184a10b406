#pragma once

#include "game/world/conditions/DespawnIf.h"

/// What Joxxi has lost on her way tells where she is, from the day the machine broke until she is found.
class StudentFoxMachineTrailSpawner : public DespawnIf {
    COMPONENT(StudentFoxMachineTrailSpawner, DespawnIf)
public:
    bool IsTrue() override;
};
