/*
 * Offers the sizes the display reports plus one custom entry, and brings a new size through
 * SetResolution, which fills the fields, saves, resizes and then refreshes what depends on the
 * size. Positions in the dropdown match resolutionOptions, and the one after its end is the custom
 * entry. The two fields and the button are usable just while that entry is chosen.
 */
#include "game/interface/settings/SettingsItemResolution.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/InputField.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/scene/GameController.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"

namespace {
/// Pixels. In a smaller window nobody would find the way back.
constexpr int Smallest = 240;

/// What was written, as far as it is a number and the display has so many pixels.
int Read(const InputField& field, int present, int most) {
    int pixels = present;
    Text::ParseInt(Text::Trim(field.GetText()), pixels);
    // With 1920 as the most, 100 becomes 240 and 5000 becomes 1920. The inner max keeps the upper
    // limit from falling below the lower one, for which std::clamp has no defined result.
    return std::clamp(pixels, Smallest, std::max(Smallest, most));
}
}

void SettingsItemResolution::Init() {
    const Screen::Resolution current = Screen::Current();
    // A negative number in the save means that no size has been stored, and the screen's present
    // one is used.
    const int width = SaveManager::GetResolutionWidth() < 0 ? current.width : SaveManager::GetResolutionWidth();
    const int height = SaveManager::GetResolutionHeight() < 0 ? current.height : SaveManager::GetResolutionHeight();
    ShowSize(width, height);

    resolutionOptions.clear();
    resolutionDropdown->options.clear();
    int chosen = -1;
    for (const Screen::Resolution& each : Screen::Resolutions()) {
        // This text is compared with the last entry alone, so equal sizes must stand next to each
        // other to be merged.
        const std::string text = Text::From(each.width) + "x" + Text::From(each.height);
        // Displays name a size once for each rate they can show it at.
        if (!resolutionOptions.empty() && resolutionOptions.back().text == text) continue;
        if (each.width == width && each.height == height) chosen = static_cast<int>(resolutionOptions.size());
        resolutionOptions.push_back({each, text});
        resolutionDropdown->options.push_back(text);
    }
    customOption = {{width, height, current.refreshRate}, DialogManager::GetDialogFromKey("settings.screenResolution.custom")};
    resolutionDropdown->options.push_back(customOption.text);
    EnableCustom(chosen < 0);
    // With five sizes, these have the indices 0 to 4 and custom is 5.
    resolutionDropdown->SetValueSilently(chosen < 0 ? static_cast<int>(resolutionOptions.size()) : chosen);
}

bool SettingsItemResolution::ShouldShowSetting() { return IsOnDesktop(); }

void SettingsItemResolution::ShowSize(int width, int height) {
    customResolutionWidth->SetTextSilently(Text::From(width));
    customResolutionHeight->SetTextSilently(Text::From(height));
}

void SettingsItemResolution::EnableCustom(bool enable) {
    customResolutionWidth->interactable = customResolutionHeight->interactable = applyButton->interactable = enable;
}

void SettingsItemResolution::OnResolutionDropdownChange(int aOption) {
    const bool isCustom = aOption >= static_cast<int>(resolutionOptions.size());
    EnableCustom(isCustom);
    // Choosing custom changes no size yet; that waits for OnCustomResolutionApply.
    if (isCustom) return;
    const Screen::Resolution chosen = resolutionOptions[static_cast<size_t>(aOption)].resolution;
    SetResolution(chosen.width, chosen.height);
}

// Width and height are limited separately. With 1920x1080 and 1600x1200 in the list, and no larger
// screen, 1920x1200 is accepted although it isn't listed.
void SettingsItemResolution::OnCustomResolutionApply() {
    const Screen::Resolution current = Screen::Current();
    int widest = current.width, highest = current.height;
    for (const ResolutionOption& each : resolutionOptions) {
        widest = std::max(widest, each.resolution.width);
        highest = std::max(highest, each.resolution.height);
    }
    SetResolution(Read(*customResolutionWidth, current.width, widest), Read(*customResolutionHeight, current.height, highest));
}

void SettingsItemResolution::SetResolution(int width, int height) {
    // Shows the size after limiting, so a field with 100 in it turns to 240.
    ShowSize(width, height);
    SaveManager::SetResolutionWidth(width);
    SaveManager::SetResolutionHeight(height);
    Screen::SetResolution(width, height, SaveManager::GetFullscreen());
    PostResolutionProcess();
}

void SettingsItemResolution::PostResolutionProcess() {
    GameController::HandleScreenOrientationLogic();
    DialogManager::RefreshPlayerScaleFactor();
    PerformHaptic();
}

// The checks stop at the first that answers true, in the order list, width, height.
bool SettingsItemResolution::CancelPressed() { return CloseList(resolutionDropdown) || LeaveText(customResolutionWidth) || LeaveText(customResolutionHeight); }

std::string SettingsItemResolution::GetTextDump() {
    return "Screen Resolution: " + Text::From(Screen::Current().width) + " x " + Text::From(Screen::Current().height);
}

REGISTER_COMPONENT(SettingsItemResolution, FIELDS(resolutionDropdown, customResolutionWidth, customResolutionHeight, applyButton),
                   OPERATIONS(OnResolutionDropdownChange, OnCustomResolutionApply))
