/*
 * Steps the frame rate through its choices with one button, whose label names the current one. A
 * choice is saved, applied and shown at once.
 */
#include "game/interface/settings/SettingsItemFPS.h"

#include "engine/canvas/Label.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"

void SettingsItemFPS::Init() {
    rootText = DialogManager::GetDialogFromKey("settings.fps.root");
    recommendedText = DialogManager::GetDialogFromKey("settings.recommended");
    systemDefaultText = DialogManager::GetDialogFromKey("settings.fps.systemDefault");
    // Only a new install marks the value as recommended; the first press drops the mark.
    ShowText(SaveManager::IsNewInstall());
}

void SettingsItemFPS::ShowText(bool isRecommended) {
    const int fps = SaveManager::GetFps();
    fpsToggleText->text = rootText + ": " + (fps <= 0 ? systemDefaultText : Text::From(fps)) + (isRecommended ? " " + recommendedText : "");
}

bool SettingsItemFPS::ShouldShowSetting() { return !GameTools::IsTvos(); }

void SettingsItemFPS::ToggleFPS() {
    const int fps = SaveManager::GetFps();
    // On a 60 Hz screen the order is 60, 30, -1, 60. At 120 Hz or more, -1 leads to 120 and that
    // to 60. ShowText calls -1 the system default.
    const int next = fps == 60 ? 30 : fps == 30 ? -1 : fps < 120 && Screen::Current().refreshRate >= 120 ? 120 : 60;
    SaveManager::SetFps(next);
    Screen::SetTargetFrameRate(next);
    ShowText();
    PerformHaptic();
}

std::string SettingsItemFPS::GetTextDump() { return "FPS: " + Text::From(SaveManager::GetFps()); }

REGISTER_COMPONENT(SettingsItemFPS, FIELDS(fpsToggleText), OPERATIONS(ToggleFPS))
