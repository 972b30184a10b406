#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/maths/Vector2.h"

class CanvasRect;
class Control;
class ScrollView;
class SettingsUIItem;
class TitleScreenController;

/// The settings screen: a list of SettingsUIItems that scrolls. The title has one, and each scene to play in.
class SettingsUiController : public Component {
    COMPONENT(SettingsUiController, Component)
public:
    // In decibels.
    static constexpr float noMusicVolume = -80;
    static constexpr float minMusicVolume = -30;
    static constexpr float maxMusicVolume = 10;
    static constexpr float portraitMaxTextScale = 2;
    static constexpr float landscapeMaxTextScale = 3;
    static constexpr float portraitTextScaleDefault = 1;
    static constexpr float landscapeTextScaleDefault = 1.5f;

    /// The settings screen that was used last.
    static inline Ref<SettingsUiController> me;

    /// The rows from top to bottom. Those that this device doesn't need are removed.
    std::vector<Ref<SettingsUIItem>> uiItems;
    /// Set only in the settings of the title screen.
    Ref<TitleScreenController> titleScreenContainer;
    /// Selected when the screen opens, and when nothing is.
    Ref<Control> firstSetting;
    Ref<Control> backButton;
    Ref<ScrollView> scroll;
    /// As high as all rows together.
    Ref<CanvasRect> contentArea;
    Ref<CanvasRect> scrollTransform;
    Ref<CanvasRect> maskTransform;
    /// The control that was brought into view last.
    Ref<Object> lastSelectedObject;
    /// Where the first row lies.
    float startingYpos = -200;

    void CloseSettings();
    /// Lets each row finish what it is at.
    void PreCloseProcess();
    /// Shows everything anew in the player's language.
    void ShowTexts();
    static void PerformHaptic();
    /// Whether every row is shown, needed or not, for whoever builds them.
    static bool AlwaysShowSettings() { return false; }

    /// Brings the selected control into view; call it whenever keys have moved the selection.
    void HandleNextSelection(Ref<Object> current);
    void CenterOnItem(Ref<CanvasRect> target) { CenterOnItem(target, scroll, GetScrollMask()); }
    static void CenterOnItem(Ref<CanvasRect> target, Ref<ScrollView> scroll, Ref<CanvasRect> maskTransform);
    /// The middle of a control in the world.
    static Vector2 GetWidgetWorldPoint(Ref<CanvasRect> target);
    static Vector2 GetWorldPointInWidget(Ref<CanvasRect> target, Vector2 worldPoint);
    /// The window through which the list is seen.
    Ref<CanvasRect> GetScrollMask();
    static Ref<CanvasRect> GetScrollMask(Ref<ScrollView> scroll);

    /// The version and all settings, for error reports.
    static std::string GetSettingsTextDump();

    void Enabled() override;
    void FirstFrame() override;
    void Frame() override;

private:
    void OnUiCancel();
    void SelectFirst();
    Routine SelectFirstAgain();
    bool isRebinding = false;
};
