#pragma once

#include "game/world/conditions/DespawnIf.h"

/// Joxxi waits at the crossroads for a while before she shows the machine.
class StudentFoxMachine1CrossroadsEnabler : public DespawnIf {
    COMPONENT(StudentFoxMachine1CrossroadsEnabler, DespawnIf)
public:
    /// In the game's time periods.
    static constexpr int timeAfterMachineStart = 2;

    static bool ShouldHideCrossroadsScene();

    bool IsTrue() override { return ShouldHideCrossroadsScene(); }
};
