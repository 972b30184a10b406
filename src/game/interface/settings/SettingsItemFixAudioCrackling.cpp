/*
 * Ties a toggle, shown on mobile devices only, to the saved flag for a small sound buffer.
 */
#include "game/interface/settings/SettingsItemFixAudioCrackling.h"

#include "engine/canvas/Toggle.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/save/SaveManager.h"

// Set silently, or opening the settings could change the buffer as if the player had asked for it.
void SettingsItemFixAudioCrackling::Init() { fixAudioCrackle->SetOnSilently(SaveManager::GetFixAudioDsp()); }
bool SettingsItemFixAudioCrackling::ShouldShowSetting() { return GameTools::IsMobile(); }

void SettingsItemFixAudioCrackling::OnEnableFixAudioDsp(bool enable) {
    SaveManager::SetFixAudioDsp(enable);
    // Runs for switching on only; switching off just stores the flag.
    if (enable) AudioManager::ChangeDSPBuffer(64);
    PerformHaptic();
}

std::string SettingsItemFixAudioCrackling::GetTextDump() { return "FixAudioDsp: " + Text::From(SaveManager::GetFixAudioDsp()); }

REGISTER_COMPONENT(SettingsItemFixAudioCrackling, FIELDS(fixAudioCrackle), OPERATIONS(OnEnableFixAudioDsp))
