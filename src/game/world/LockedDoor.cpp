/*
 * Reads at the first frame whether the save has this door unlocked, and if so opens it.
 */
#include "game/world/LockedDoor.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

void LockedDoor::FirstFrame() {
    Base::FirstFrame();
    if (IsOpened()) Open(false);
}

// The key contains the object's name, so renaming it loses the saved state.
bool LockedDoor::IsOpened() const { return SaveManager::GetInt(GetAbsoluteName() + ".unlocked") == 1; }

void LockedDoor::Open(bool) {
    if (destroyOnUnlock) object->Destroy();
}

REGISTER_COMPONENT(LockedDoor, FIELDS(destroyOnUnlock))
