/*
 * Stores a number under a key in GameSystem's session values when the player enters. Entering
 * again writes the same number.
 */
#include "game/world/SetSessionwideValueArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/GameSystem.h"
#include "game/core/Player.h"

void SetSessionwideValueArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) GameSystem::SetSessionFloat(key, value);
}

REGISTER_COMPONENT(SetSessionwideValueArea, FIELDS(key, value))
