/*
 * Keeps the toggle and the save in step, and tells the player object about a change if there is
 * one. Without a player the mode is just stored. The save is written before the refresh, which
 * isn't handed the new value.
 */
#include "game/interface/settings/SettingsItemInvincibilityMode.h"

#include "engine/canvas/Toggle.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"

void SettingsItemInvincibilityMode::Init() { invincibilityToggle->SetOnSilently(SaveManager::GetInvincibilityMode()); }

void SettingsItemInvincibilityMode::OnEnableInvincibilityMode(bool enable) {
    SaveManager::SetInvincibilityMode(enable);
    if (ScenePlayer::player) ScenePlayer::player->RefreshInvincibilityMode();
    PerformHaptic();
}

std::string SettingsItemInvincibilityMode::GetTextDump() { return "InvincibilityMode: " + Text::From(SaveManager::GetInvincibilityMode()); }

REGISTER_COMPONENT(SettingsItemInvincibilityMode, FIELDS(invincibilityToggle), OPERATIONS(OnEnableInvincibilityMode))
