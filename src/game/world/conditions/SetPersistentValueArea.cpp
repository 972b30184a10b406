/*
 * Overwrites the number under `key` in the save at every entry of the player; it doesn't add up,
 * and leaving doesn't undo it.
 */
#include "game/world/conditions/SetPersistentValueArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/save/SaveManager.h"

void SetPersistentValueArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) SaveManager::SetInt(key, value);
}

REGISTER_COMPONENT(SetPersistentValueArea, FIELDS(key, value))
