/*
 * Using the item opens the settings, then plays its sound; it returns true each time.
 */
#include "game/interface/SettingsItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/AudioManager.h"
#include "game/core/GameController.h"

bool SettingsItem::PerformItemAction() {
    GameController::OpenSettings(true);
    AudioManager::PlaySound(useSound);
    return true;
}

REGISTER_COMPONENT(SettingsItem, FIELDS(useSound))
