/*
 * Makes the player get up in the first frame and sets his health, provided that IsHere finds him
 * in the right place; otherwise the component destroys itself at once. SetHealthAgain repeats the
 * health after two frame ends, and the component has to live until then.
 */
#include "game/world/ways/WakeFromKoOnStart.h"

#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/ways/SpawnPoint.h"

bool WakeFromKoOnStart::IsHere() const {
    if (onlyIfSpawnPoint && SaveManager::GetSpawnPoint() != onlyIfSpawnPoint) return false;
    const Ref<PlayerAreaCheck> area = Get<PlayerAreaCheck>();
    return !area || area->IsPlayerInAreaImmediate();
}

void WakeFromKoOnStart::FirstFrame() {
    if (!IsHere()) return Destroy();
    ScenePlayer::playerControl->WakeFromKo(wakeType);
    SetHealth();
    SetHealthAgain();
}

// Healing wins if both flags are set. With neither, his health stays as it is.
void WakeFromKoOnStart::SetHealth() const {
    if (healPlayer) ScenePlayer::player->GainHealthQuiet(999);
    else if (setHealthToOne) ScenePlayer::player->SetHealthQuiet(1);
}

Routine WakeFromKoOnStart::SetHealthAgain() {
    // The player may read his own from the save only now.
    co_await EndOfFrame();
    co_await EndOfFrame();
    SetHealth();
    Destroy();
}

REGISTER_COMPONENT(WakeFromKoOnStart, FIELDS(wakeType, healPlayer, setHealthToOne, onlyIfSpawnPoint))
