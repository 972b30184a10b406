#pragma once

/// Joxxi waits at the crossroads for a while before she shows the machine.
class StudentFoxMachine1CrossroadsEnabler {
public:
    /// In the game's time periods.
    static constexpr int timeAfterMachineStart = 2;

    static bool ShouldHideCrossroadsScene();
};
