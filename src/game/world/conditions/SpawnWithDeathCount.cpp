/*
 * Works by removal: the listed objects are there from the start, and those not yet earned are
 * destroyed in the first frame.
 */
#include "game/world/conditions/SpawnWithDeathCount.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

void SpawnWithDeathCount::FirstFrame() {
    for (const SpawnObject& each : objects) {
        // With `deathsToSpawn` 3, two deaths destroy the object and three keep it.
        if (each.obj && SaveManager::GetDeathCount() < each.deathsToSpawn) each.obj->Destroy();
    }
}

REGISTER_RECORD(SpawnWithDeathCount::SpawnObject, FIELDS(deathsToSpawn, obj))
REGISTER_COMPONENT(SpawnWithDeathCount, FIELDS(objects))
