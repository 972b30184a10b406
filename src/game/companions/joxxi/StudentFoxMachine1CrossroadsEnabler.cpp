/*
 * Hides her until the machine is announced and its time has run: with a start of 5 she is hidden
 * through period 7 and allowed from 8. A negative start counts as not begun.
 */
#include "game/companions/joxxi/StudentFoxMachine1CrossroadsEnabler.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

bool StudentFoxMachine1CrossroadsEnabler::ShouldHideCrossroadsScene() {
    const int start = Story::joxxiMachineTime;
    const bool hasBegun = Story::joxxiCliffBookScene && Story::joxxiMachine == JoxxiMachine::Announced && start >= 0;
    return !hasBegun || Story::joxxiWaitsForBook || SaveManager::GetCurrentTimePeriod() - start <= timeAfterMachineStart;
}

REGISTER_COMPONENT(StudentFoxMachine1CrossroadsEnabler)
