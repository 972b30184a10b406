/*
 * Switches the graphics quality between low and high with one button. The level is read from and
 * set through GameSystem, so this row keeps only its translated words, which Init must fetch
 * before the label is built.
 */
#include "game/interface/settings/SettingsItemGraphicsQuality.h"

#include "engine/canvas/Label.h"
#include "engine/data/Register.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"

using Level = GameSystem::GraphicsQualityLevel;

void SettingsItemGraphicsQuality::Init() {
    rootText = DialogManager::GetDialogFromKey("settings.graphicsquality.root");
    recommendedText = DialogManager::GetDialogFromKey("settings.recommended");
    lowText = DialogManager::GetDialogFromKey("settings.graphicsquality.low");
    highText = DialogManager::GetDialogFromKey("settings.graphicsquality.high");
    ShowText(SaveManager::IsNewInstall());
}

void SettingsItemGraphicsQuality::ShowText(bool isRecommended) {
    // The label knows two words only: a level other than Low reads as high.
    const bool isLow = GameSystem::GetGraphicsQualityLevel() == Level::Low;
    graphicsQualityText->text = rootText + ": " + (isLow ? lowText : highText) + (isRecommended ? " " + recommendedText : "");
}

bool SettingsItemGraphicsQuality::ShouldShowSetting() { return !GameTools::IsTvos(); }

void SettingsItemGraphicsQuality::ToggleGraphicsQualityLevel() {
    // High leads to Low, and whatever else is set leads to High.
    GameSystem::SetGraphicsQualityLevel(GameSystem::GetGraphicsQualityLevel() == Level::High ? Level::Low : Level::High);
    ShowText();
    PerformHaptic();
}

std::string SettingsItemGraphicsQuality::GetTextDump() {
    // Indexed by the level's number, so the order must match that of the enum.
    static constexpr const char* names[] = {"Low", "Med", "High"};
    return std::string("GraphicsQuality: ") + names[static_cast<int>(GameSystem::GetGraphicsQualityLevel())];
}

REGISTER_COMPONENT(SettingsItemGraphicsQuality, FIELDS(graphicsQualityText), OPERATIONS(ToggleGraphicsQualityLevel))
