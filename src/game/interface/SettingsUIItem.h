#pragma once

#include <string>

#include "engine/core/Component.h"

/// A row of the settings screen.
class SettingsUIItem : public Component {
    COMPONENT(SettingsUIItem, Component)
public:
    /// What an error report says of it; nothing if it is blank.
    virtual std::string GetTextDump() { return {}; }
    /// The screen is about to close.
    virtual void OnClose() {}
};
