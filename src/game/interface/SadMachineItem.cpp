/*
 * Plays the item's sound and leaves the choice of the scene to PartnerManager; it returns true
 * regardless.
 */
#include "game/interface/SadMachineItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/characters/PartnerManager.h"
#include "game/core/AudioManager.h"

bool SadMachineItem::PerformItemAction() {
    AudioManager::PlaySound(useSound);
    PartnerManager::PlayBestSadMachineScene();
    return true;
}

REGISTER_COMPONENT(SadMachineItem, FIELDS(useSound))
