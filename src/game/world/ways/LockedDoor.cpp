/*
 * Remembers in the save, under the door's absolute name, that it was unlocked. Using the item
 * writes a 1, and the first frame of a later visit reads it and opens the door without the sound.
 */
#include "game/world/ways/LockedDoor.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"
#include "game/interface/items/Item.h"
#include "game/save/SaveManager.h"

void LockedDoor::FirstFrame() {
    Base::FirstFrame();
    if (IsOpened()) Open(false);
}

bool LockedDoor::IsOpened() const { return SaveManager::GetInt(GetSaveKey()) == 1; }

void LockedDoor::PerformItemAction(Ref<Item>) {
    // Saved before Open(), which may destroy this object.
    SaveManager::SetInt(GetSaveKey(), 1);
    AudioManager::PlaySound(unlockSound);
    Open(false);
}

void LockedDoor::Open(bool) {
    if (destroyOnUnlock) object->Destroy();
}

REGISTER_COMPONENT(LockedDoor, FIELDS(destroyOnUnlock, unlockSound))
