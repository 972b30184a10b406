/*
 * Wakes the player from a knockout when the scene starts, if he is at the right place, and sets
 * his health. Either way the component removes itself, at once or after the second setting.
 */
#include "game/world/WakeFromKoOnStart.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/core/PlayerControl.h"
#include "game/save/SaveManager.h"
#include "game/world/PlayerAreaCheck.h"
#include "game/world/SpawnPoint.h"

bool WakeFromKoOnStart::IsHere() const {
    // An empty onlyIfSpawnPoint accepts all spawn points.
    if (onlyIfSpawnPoint && SaveManager::GetSpawnPoint() != onlyIfSpawnPoint) return false;
    const Ref<PlayerAreaCheck> area = Get<PlayerAreaCheck>();
    // Without a PlayerAreaCheck beside it, the place counts as right.
    return !area || area->IsPlayerInAreaImmediate();
}

void WakeFromKoOnStart::FirstFrame() {
    if (!IsHere()) return Destroy();
    GameController::playerControl->WakeFromKo(wakeType);
    SetHealth();
    SetHealthAgain();
}

void WakeFromKoOnStart::SetHealth() const {
    // Healing wins if both flags are set; with neither, health stays as it is.
    if (healPlayer) GameController::player->GainHealthQuiet(999);
    else if (setHealthToOne) GameController::player->SetHealthQuiet(1);
}

Routine WakeFromKoOnStart::SetHealthAgain() {
    // The player may read his own from the save only now.
    co_await EndOfFrame();
    co_await EndOfFrame();
    SetHealth();
    Destroy();
}

REGISTER_COMPONENT(WakeFromKoOnStart, FIELDS(wakeType, healPlayer, setHealthToOne, onlyIfSpawnPoint))
