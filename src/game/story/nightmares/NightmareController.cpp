#include "game/story/nightmares/NightmareController.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameSystem.h"

bool NightmareController::CheckForNightmares() {
    // The story has no nightmares so far.
    GameSystem::SetSessionFloat("JustWokeFromNightmare", 0);
    if (backupScreenBlack) backupScreenBlack->Destroy();
    return false;
}

REGISTER_COMPONENT(NightmareController, FIELDS(backupScreenBlack))
