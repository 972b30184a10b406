#pragma once

#include <vector>

#include "engine/core/Component.h"

class CanvasRect;
class Control;
class ScrollView;
class SettingsUIItem;

/// The settings screen.
class SettingsUiController : public Component {
    COMPONENT(SettingsUiController, Component)
public:
    static constexpr float portraitMaxTextScale = 2;
    static constexpr float landscapeMaxTextScale = 3;
    static constexpr float portraitTextScaleDefault = 1;
    static constexpr float landscapeTextScaleDefault = 1.5f;

    /// The one used last.
    static inline Ref<SettingsUiController> me;

    std::vector<Ref<SettingsUIItem>> uiItems;
    /// Selected when nothing is.
    Ref<Control> firstSetting;
    Ref<ScrollView> scroll;
    Ref<Object> lastSelectedObject;

    /// Lets each row finish what it is at.
    void PreCloseProcess();
    /// Brings the selected control into view; call it whenever keys have moved the selection.
    void HandleNextSelection(Ref<Object> current);
    static void CenterOnItem(Ref<CanvasRect> target, Ref<ScrollView> scroll);
    /// The version and all settings, for error reports.
    static std::string GetSettingsTextDump();

    void FirstFrame() override { me = this; }
};
