#pragma once

#include "game/world/conditions/DespawnIf.h"

/// Shows Joxxi at the crossroads some time after the machine was first heard of, until she has asked the player to come and see it.
class StudentFoxMachine1CrossroadsEnabler : public DespawnIf {
    COMPONENT(StudentFoxMachine1CrossroadsEnabler, DespawnIf)
public:
    /// She comes when more than so many time periods have passed.
    static constexpr int timeAfterMachineStart = 2;

    static bool ShouldHideCrossroadsScene();

    bool ShouldDespawn() override { return ShouldHideCrossroadsScene(); }
};
