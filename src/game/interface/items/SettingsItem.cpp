/*
 * Opens the settings and plays a sound. The item isn't single-use, so UseItem never takes it away.
 */
#include "game/interface/items/SettingsItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"
#include "game/core/sound/AudioManager.h"

bool SettingsItem::PerformItemAction() {
    GameController::OpenSettings(true);
    AudioManager::PlaySound(useSound);
    return true;
}

REGISTER_COMPONENT(SettingsItem, FIELDS(useSound))
