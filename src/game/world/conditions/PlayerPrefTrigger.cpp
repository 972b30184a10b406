/*
 * Stores the flag when the player enters and makes the listed components look at the save again.
 */
#include "game/world/conditions/PlayerPrefTrigger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/save/SaveManager.h"
#include "game/world/conditions/PlayerPrefEnabled.h"

void PlayerPrefTrigger::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) SaveManager::SetInt(playerPref, 1);
    // This has to come after the write, as RecheckPrefs reads the save and would otherwise apply
    // the old value.
    for (const Ref<PlayerPrefEnabled>& each : instantEnables) {
        if (each) each->RecheckPrefs();
    }
}

REGISTER_COMPONENT(PlayerPrefTrigger, FIELDS(playerPref, instantEnables))
