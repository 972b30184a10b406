#pragma once

#include <vector>

#include "game/interface/settings/SettingsUIItem.h"

class InputActions;
class RebindButton;
class Slider;

/// Setting: opens a window in which the player chooses his own keys or buttons. What he chooses for playing works the menus, too.
class SettingsItemRemapInputs : public SettingsUIItem {
    COMPONENT(SettingsItemRemapInputs, SettingsUIItem)
public:
    /// Holds both windows.
    Ref<Object> remapWindowRoot;
    Ref<Object> remapMenuButton;
    Ref<Object> keyboardRemapMenu;
    Ref<Object> controllerRemapMenu;
    /// Selected when the window opens.
    Ref<Object> keyboardWindowFirstItem;
    Ref<Object> controllerWindowFirstItem;
    Ref<Object> currentFirstItem;
    /// When a window was closed, in real seconds since the start.
    float lastOpenTime = 0;
    Ref<InputActions> playerInputAsset;
    /// The button that leads out of the settings, hidden while a window is open.
    Ref<Object> normalReturnButton;
    Ref<Slider> keybaordDeadzoneSlider;
    Ref<Slider> joystickDeadzoneSlider;
    std::vector<Ref<RebindButton>> rebinds;

    void ShowRemapWindow();
    void HideRemapWindow();
    void OnJoystickDeadzoneSet(float value);
    /// Takes all keys and buttons back to those that the game comes with.
    void ResetRebinds();
    /// Brings the menus' keys in line with those for playing, and stores all of them.
    void UpdateRebindConstrictions(bool force);
    void ApplyUiBindings(const std::string& uiAction, const std::string& playerAction);
    void RefreshRebinds();
    const std::vector<Ref<RebindButton>>& GetRebinds();

    void Init() override;
    std::string GetTextDump() override;
    void OnClose() override { HideRemapWindow(); }
    bool CancelPressed() override;
};
