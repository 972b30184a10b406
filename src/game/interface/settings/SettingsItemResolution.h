#pragma once

#include <vector>

#include "engine/graphics/Screen.h"
#include "game/interface/settings/SettingsUIItem.h"

class Button;
class Dropdown;

/// Setting: how many pixels the window has. The player picks a size of his display, or writes one.
class SettingsItemResolution : public SettingsUIItem {
    COMPONENT(SettingsItemResolution, SettingsUIItem)
public:
    struct ResolutionOption {
        Screen::Resolution resolution{};
        std::string text;
    };

    Ref<Dropdown> resolutionDropdown;
    Ref<InputField> customResolutionWidth;
    Ref<InputField> customResolutionHeight;
    Ref<Button> applyButton;
    std::vector<ResolutionOption> resolutionOptions;
    /// The last in the list.
    ResolutionOption customOption;

    void OnResolutionDropdownChange(int aOption);
    void OnCustomResolutionApply();

    void Init() override;
    bool ShouldShowSetting() override;
    std::string GetTextDump() override;
    bool CancelPressed() override;

private:
    void ShowSize(int width, int height);
    void EnableCustom(bool enable);
    void SetResolution(int width, int height);
    void PostResolutionProcess();
};
