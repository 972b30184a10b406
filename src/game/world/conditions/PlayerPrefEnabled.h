#pragma once

#include <string>

#include "engine/core/Component.h"

/// Base of what is there only if a flag of the save is 1. It looks when it is switched on, and when RecheckPrefs is called.
class PlayerPrefEnabled : public Component {
    COMPONENT(PlayerPrefEnabled, Component)
public:
    /// A key of the save, not of the device's settings.
    std::string playerPref;
    /// "not" in data: there while the flag isn't set.
    bool isNot = false;

    virtual void Enable(bool isEnabled) = 0;
    bool ShouldBeEnabled() const;
    void RecheckPrefs() { Enable(ShouldBeEnabled()); }

    void Enabled() override { RecheckPrefs(); }
};
