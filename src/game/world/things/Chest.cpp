/*
 * Kill writes a 1 to the save under the chest's full name and puts the open chest in its place.
 * FirstFrame reads the same entry and, if it is 1, makes the same exchange without Kill, so that
 * the opening isn't reported twice.
 */
#include "game/world/things/Chest.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/save/AnalyticsSystem.h"
#include "game/save/SaveManager.h"

void Chest::AuthoringDefaults() {
    Base::AuthoringDefaults();
    health = 1;
    lootValue = 3;
}

void Chest::FirstFrame() {
    Base::FirstFrame();
    canBlink = false;
    numberOfFlashes = 2;
    if (!IsOpened()) return;
    SpawnOpenChest();
    object->Destroy();
}

const std::string& Chest::GetFullChestName() {
    // The name is built once and kept, so reading and writing use the same key even if the object
    // is renamed or moved to another parent later.
    if (fullChestName.empty()) fullChestName = GetAbsoluteName();
    return fullChestName;
}

bool Chest::IsOpened() { return SaveManager::GetInt(GetFullChestName() + ".opened") == 1; }

void Chest::SpawnOpenChest() {
    if (!openChestPrefab) return;
    openChest = Instantiate(openChestPrefab, Position(), {}, object->Parent());
    // It stands on the same floor.
    if (const Ref<Entity> entity = openChest->Get<Entity>()) entity->startingFloor = startingFloor;
}

void Chest::Kill() {
    SaveManager::SetInt(GetFullChestName() + ".opened", 1);
    SpawnOpenChest();
    AnalyticsSystem::OnChestOpen(this);
    Base::Kill();
}

REGISTER_COMPONENT(Chest, FIELDS(openChestPrefab))
