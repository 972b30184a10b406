#pragma once

#include <string>

#include "engine/core/Event.h"
#include "engine/core/StartValues.h"

/// Stands for the services of a game store: achievements, a keyboard on the screen, rumble. No store is connected, so nothing happens.
class SteamManager {
public:
    static constexpr bool Initialized = false;
    /// Raised when the player has typed something on the store's keyboard, or has given up.
    static RunValue<Event<const std::string&>> onKeyboardSubmit;
    static RunValue<Event<>> onKeyboardCancel;

    static void UnlockAchievement(const std::string&) {}
    static void ShowSteamKeyboard() {}
    static void PerformGamepadRumble(float, float) {}
    static void StopGamepadRumble() {}
};
