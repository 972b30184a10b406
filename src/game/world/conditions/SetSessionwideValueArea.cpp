/*
 * Hands `value` to GameSystem under `key` at every entry of the player; leaving the area doesn't
 * take it back.
 */
#include "game/world/conditions/SetSessionwideValueArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameSystem.h"

void SetSessionwideValueArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) GameSystem::SetSessionFloat(key, value);
}

REGISTER_COMPONENT(SetSessionwideValueArea, FIELDS(key, value))
