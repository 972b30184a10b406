/*
 * Plays a sound and lets PartnerManager choose the scene. The item isn't single-use, so the player
 * keeps it.
 */
#include "game/interface/items/SadMachineItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/sound/AudioManager.h"

bool SadMachineItem::PerformItemAction() {
    AudioManager::PlaySound(useSound);
    PartnerManager::PlayBestSadMachineScene();
    return true;
}

REGISTER_COMPONENT(SadMachineItem, FIELDS(useSound))
