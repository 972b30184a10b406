#pragma once

#include <string>

#include "engine/core/Event.h"
#include "engine/core/StartValues.h"

/// A store's own services. None is connected.
class SteamManager {
public:
    static constexpr bool Initialized = false;
    /// The store's on-screen keyboard: the typed text, or given up.
    static RunValue<Event<const std::string&>> onKeyboardSubmit;
    static RunValue<Event<>> onKeyboardCancel;

    static void UnlockAchievement(const std::string&) {}
    static void ShowSteamKeyboard() {}
    static void PerformGamepadRumble(float, float) {}
    static void StopGamepadRumble() {}
};
