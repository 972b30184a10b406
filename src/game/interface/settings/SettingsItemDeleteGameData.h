#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class AudioClip;
class Button;
class Label;

/// Opens a window in which the player can wipe his save, once he has said that he understands.
class SettingsItemDeleteGameData : public SettingsUIItem {
    COMPONENT(SettingsItemDeleteGameData, SettingsUIItem)
public:
    /// On only where no game is being played.
    bool settingEnabled = false;
    Ref<Object> deleteGameWindow;
    Ref<Object> deleteGameFirstSetting;
    /// The button in the row that opens the window.
    Ref<Object> deleteGameMainMenuButton;
    Ref<Button> deleteGameFinalButton;
    Ref<Label> deleteGameFinalButtonText;
    Ref<AudioClip> deleteGameDataSound;
    /// The button that leads out of the settings, hidden while the window is open.
    Ref<Object> normalReturnButton;

    void ShowDeleteGameWindow();
    void HideDeleteGameWindow();
    void OnUnderstandDeleteGame(bool enable);
    void DeleteAllGameData();

    void Init() override {}
    bool ShouldShowSetting() override { return settingEnabled; }
    std::string GetTextDump() override { return {}; }
    void OnClose() override { HideDeleteGameWindow(); }
    bool CancelPressed() override;
};
