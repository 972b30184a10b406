#pragma once

#include <string>

#include "engine/core/Component.h"

class CanvasRect;
class Control;
class Dropdown;
class InputField;
class ScrollView;
class SettingsUiController;
class TitleScreenController;

/// Base of the rows in the settings screen. A row's controls call its operations, as the scene's data says.
class SettingsUIItem : public Component {
    COMPONENT(SettingsUIItem, Component)
public:
    Ref<SettingsUiController> controller;
    Ref<CanvasRect> rectTransform;
    /// The controls at which keys come into the row from above and from below. A row without controls has none, and keys pass it over.
    Ref<Control> firstItem;
    Ref<Control> lastItem;
    Ref<SettingsUIItem> previousSetting;
    Ref<SettingsUIItem> nextSetting;
    float height = 0;

    /// Shows what is stored, in the player's language. Nothing is stored by that.
    virtual void Init() = 0;
    /// Whether this device and this place need the row. Otherwise it is removed.
    virtual bool ShouldShowSetting() { return true; }
    /// What an error report says of this setting; nothing if it is blank.
    virtual std::string GetTextDump() = 0;
    /// Called when the settings screen is about to close.
    virtual void OnClose() {}
    /// The player wants to go back. Returns whether there was something to cancel in this row.
    virtual bool CancelPressed() { return false; }

    void SetController(Ref<SettingsUiController> aController) { controller = aController; }
    /// Sets where the row's upper edge lies in the list.
    void SetHeight(float aHeight);
    float GetHeight() const { return height; }
    void LinkPreviousSetting(Ref<SettingsUIItem> aItem);
    void LinkNextSetting(Ref<SettingsUIItem> aItem);
    /// The title screen; unset in the settings of a scene that is played.
    Ref<TitleScreenController> GetTitleScreenContainer() const;
    Ref<ScrollView> GetScrollRect() const;
    static void PerformHaptic();

    /// From a slider's 0 to 1: its middle stands for 0, whatever lies to either side.
    static float GetTwoSidedFloatFactor(float factor, float min, float max);
    static float GetReverseFloatFactor(float value, float min, float max);

protected:
    /// Whether the game has a window of its own, among others.
    static bool IsOnDesktop();
    // For CancelPressed: whether there was an open list to close, or a text being written to leave.
    static bool CloseList(Ref<Dropdown> dropdown);
    static bool LeaveText(Ref<InputField> field);
};
