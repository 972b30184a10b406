/*
 * Hands both settings to the player's EnableLantern at each entry. Leaving undoes nothing, so the
 * lantern stays as it was set.
 */
#include "game/world/areas/LightLanternArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"

void LightLanternArea::TriggerEnter(Ref<Collider> other) {
    if (const Ref<Player> player = other->Get<Player>()) player->EnableLantern(enableLantern, quiet);
}

REGISTER_COMPONENT(LightLanternArea, FIELDS(enableLantern, quiet))
