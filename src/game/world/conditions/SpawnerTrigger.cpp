/*
 * Recognises the player by the tag of the entering object, and activates its own children a single
 * time.
 */
#include "game/world/conditions/SpawnerTrigger.h"

#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"

void SpawnerTrigger::TriggerEnter(Ref<Collider> other) {
    // The tag is tested first, so that other colliders don't use up the one activation.
    if (!other->object->HasTag("Player") || std::exchange(spawned, true)) return;
    Objects::SetActive(object->Children(), true);
}

REGISTER_COMPONENT(SpawnerTrigger)
