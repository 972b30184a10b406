#pragma once

#include "engine/core/Component.h"

/// The settings screen.
class SettingsUiController : public Component {
    COMPONENT(SettingsUiController, Component)
public:
    static constexpr float portraitMaxTextScale = 2;
    static constexpr float landscapeMaxTextScale = 3;
    static constexpr float portraitTextScaleDefault = 1;
    static constexpr float landscapeTextScaleDefault = 1.5f;

    /// The version and all settings, for error reports.
    static std::string GetSettingsTextDump();
};
