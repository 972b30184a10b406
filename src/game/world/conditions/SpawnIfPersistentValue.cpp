/*
 * Tests the save once, in the first frame. If the condition holds, it places the copy at its own
 * position and then destroys itself.
 */
#include "game/world/conditions/SpawnIfPersistentValue.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"

void SpawnIfPersistentValue::FirstFrame() {
    if (PersistentValue{key, value, useOperator}.IsTrue()) SpawnObject();
}

void SpawnIfPersistentValue::SpawnObject() {
    Instantiate(spawn, Position(), {}, object);
    Destroy();
}

REGISTER_COMPONENT(SpawnIfPersistentValue, FIELDS(spawn, key, value, useOperator))
