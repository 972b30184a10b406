#include "game/companions/joxxi/StudentFoxMachine1CrossroadsEnabler.h"

#include "game/save/SaveManager.h"

bool StudentFoxMachine1CrossroadsEnabler::ShouldHideCrossroadsScene() {
    const int start = SaveManager::GetInt("JoxxiShowMachine1Time", -1);
    const bool hasBegun = SaveManager::GetInt("JoxxiCliffBookScene") == 1 && SaveManager::GetInt("JoxxiShowMachine1", -1) == 1 && start >= 0;
    return !hasBegun || SaveManager::GetCurrentTimePeriod() - start <= timeAfterMachineStart;
}
