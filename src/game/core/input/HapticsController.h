#pragma once

#include <vector>

#include "engine/core/Component.h"

class PlayerInputController;

/// One beat of a sequence of vibrations.
struct SequenceHaptic {
    SequenceHaptic() = default;
    SequenceHaptic(float strength, float duration, float wait, float sharpness = 0.5f)
        : strength(strength), duration(duration), sharpness(sharpness), wait(wait) {}

    float strength = 1;
    float duration = 0.1f;
    /// The share of a gamepad's fast motor.
    float sharpness = 0.5f;
    /// Seconds before it on a phone, after it on a gamepad.
    float wait = 0;
};

/// Lets phones vibrate while they are played by touch, and gamepads rumble. A setting turns it all off.
class HapticsController : public Component {
    COMPONENT(HapticsController, Component)
public:
    /// That of the present scene.
    static inline Ref<HapticsController> hapticsController;
    static inline Ref<PlayerInputController> playerInputController;

    Ref<PlayerInputController> systemPlayerInputController;

    static void PerformHaptic(float strength);
    static void PerformCustomHaptic(float strength, float duration, float sharpness);
    /// A phone gives a short pulse only.
    static void PerformCustomGamepadRumble(float strength, float duration, float sharpness);
    static void PerformGamepadOnlyRumble(float strength, float duration, float sharpness);
    static void PerformHapticSequence(const std::vector<SequenceHaptic>& haptics);
    static void PerformPlayerDeathHaptics();
    static void PerformPhaseChangeHapticSequence() {}
    /// Stops the gamepad's rumble.
    static void CancelHaptics();

    /// To be called after a change of the setting.
    static void RefreshHapticsEnabled();
    static bool IsHapticsEnabled();
    static bool IsCurrentInputTouch();
    static Ref<PlayerInputController> GetPlayerInputController();

    void Created() override;

private:
    Routine PlayOnPhone(std::vector<SequenceHaptic> haptics);
};
