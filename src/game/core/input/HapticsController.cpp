/*
 * Sends vibrations to the phone, the gamepad or both. Requests run through Perform(), which drops
 * them while the setting is off and keeps exceptions away from the caller. The phone takes part
 * only while touch is the current input; the gamepad is reached through the player's input
 * controller, if there is one.
 */
#include "game/core/input/HapticsController.h"

#include <cmath>

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "game/core/input/AndroidHaptics.h"
#include "game/core/input/PlayerInputController.h"
#include "game/core/input/VirtualInput.h"
#include "game/save/SaveManager.h"

namespace {

// In milliseconds.
constexpr int ShortPulse = 10;
/// Full strength in quick succession is too much for a hand.
constexpr float PhoneSequenceStrength = 0.2f;

// A copy of the saved setting, out of date as long as checkHapticsEnabled is true.
RunValue<bool> isHapticsEnabled{true};
RunValue<bool> checkHapticsEnabled{true};
RunValue<bool> logHapticErrorOnce{true};

// Rounds to the nearest, so that float error can't cost a millisecond: 0.005 seconds give 5.
int Milliseconds(float seconds) { return static_cast<int>(std::lround(seconds * 1000)); }

/// Nothing that goes wrong here may disturb the game.
template <class Action>
void Perform(Action action) {
    try {
        // The setting is read inside the try as well, so a failure while reading it is caught too.
        if (HapticsController::IsHapticsEnabled()) action();
    } catch (...) {
        // The first failure clears the flag and is reported; later ones pass in silence, or a
        // lasting fault would fill the log.
        if (!std::exchange(logHapticErrorOnce, false)) return;
        Log::Message("Error during haptic feedback: ");
        ReportException("haptic feedback");
    }
}

void VibratePhone(int milliseconds, float strength) {
    if (HapticsController::IsCurrentInputTouch()) AndroidHaptics::Vibrate(milliseconds, strength);
}

void RumbleGamepad(float strength, float duration, float sharpness) {
    const Ref<PlayerInputController> controller = HapticsController::GetPlayerInputController();
    if (controller) controller->PerformCustomRumble(strength, duration, sharpness);
}
}

void HapticsController::Created() {
    if (hapticsController) return;
    hapticsController = this;
    // May be null, in which case GetPlayerInputController() searches for one.
    playerInputController = systemPlayerInputController;
}

void HapticsController::PerformHaptic(float strength) {
    Perform([=] {
        VibratePhone(ShortPulse, strength);
        const Ref<PlayerInputController> controller = GetPlayerInputController();
        if (controller) controller->PerformGamepadRumble(strength);
    });
}

// Strength and duration reach both devices, sharpness the gamepad only.
void HapticsController::PerformCustomHaptic(float strength, float duration, float sharpness) {
    Perform([=] {
        VibratePhone(Milliseconds(duration), strength);
        RumbleGamepad(strength, duration, sharpness);
    });
}

void HapticsController::PerformCustomGamepadRumble(float strength, float duration, float sharpness) {
    Perform([=] {
        VibratePhone(ShortPulse, strength);
        RumbleGamepad(strength, duration, sharpness);
    });
}

void HapticsController::PerformGamepadOnlyRumble(float strength, float duration, float sharpness) {
    Perform([=] { RumbleGamepad(strength, duration, sharpness); });
}

void HapticsController::PerformHapticSequence(const std::vector<SequenceHaptic>& haptics) {
    Perform([&] {
        // The phone's sequence runs as a routine of the instance. Without one the phone stays
        // still, though the gamepad can still rumble.
        if (IsCurrentInputTouch() && hapticsController) hapticsController->PlayOnPhone(haptics);
        const Ref<PlayerInputController> controller = GetPlayerInputController();
        if (controller) controller->PerformRumbleSequence(haptics);
    });
}

void HapticsController::PerformPlayerDeathHaptics() {
    // A heart that stumbles and fades.
    struct Beats {
        int count;
        float strength, duration, sharpness;
    };
    constexpr Beats Pattern[] = {
        {1, 1.0f, 0.005f, 0.4f}, {2, 0.9f, 0.01f, 0.4f}, {2, 0.9f, 0.02f, 0.3f}, {2, 0.9f, 0.02f, 0.2f},
        {1, 0.7f, 0.02f, 0.2f},  {3, 0.7f, 0.03f, 0.2f}, {3, 0.5f, 0.03f, 0.1f}, {3, 0.4f, 0.04f, 0},
    };
    std::vector<SequenceHaptic> haptics;
    // Repeats each row as often as its count says. That makes 17 beats, whose waits of 0.12
    // seconds add up to about two seconds.
    for (const Beats& beats : Pattern) haptics.insert(haptics.end(), beats.count, {beats.strength, beats.duration, 0.12f, beats.sharpness});
    PerformHapticSequence(haptics);
}

void HapticsController::CancelHaptics() {
    Perform([] {
        if (playerInputController) playerInputController->CancelHaptics();
    });
}

// Takes the beats by value, because the routine goes on after the caller's vector may be gone.
Routine HapticsController::PlayOnPhone(std::vector<SequenceHaptic> haptics) {
    for (const SequenceHaptic& haptic : haptics) {
        co_await Seconds(haptic.wait);
        AndroidHaptics::Vibrate(Milliseconds(haptic.duration), haptic.strength * PhoneSequenceStrength);
    }
}

void HapticsController::RefreshHapticsEnabled() { checkHapticsEnabled = true; }

bool HapticsController::IsHapticsEnabled() {
    // Reads the save on the first call and after each refresh only. Any value but 1 counts as off.
    if (std::exchange(checkHapticsEnabled, false)) isHapticsEnabled = SaveManager::GetHapticsEnabledMode() == 1;
    return isHapticsEnabled;
}

bool HapticsController::IsCurrentInputTouch() { return VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Touch; }

Ref<PlayerInputController> HapticsController::GetPlayerInputController() {
    // Kept once found; as long as there is none, each call searches again.
    if (!playerInputController) playerInputController = Object::FindAny<PlayerInputController>();
    return playerInputController;
}

REGISTER_COMPONENT(HapticsController, FIELDS(systemPlayerInputController))
