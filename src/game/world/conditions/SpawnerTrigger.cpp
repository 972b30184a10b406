#include "game/world/conditions/SpawnerTrigger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"

void SpawnerTrigger::TriggerEnter(Ref<Collider> other) {
    if (!other->object->HasTag("Player") || std::exchange(spawned, true)) return;
    for (const Ref<Object>& child : object->Children()) child->SetActive(true);
}

REGISTER_COMPONENT(SpawnerTrigger)
