#pragma once

#include "engine/core/Clock.h"
#include "engine/input/Input.h"

/// What a device reports, or a test in its place.
struct DeviceEvent {
    /// Counts from the start of the next frame on.
    static void Report(DeviceEvent event);

    enum class Kind { Control, Touch, Pointer, Wheel, Text, GamepadArrived, GamepadLeft, FocusLost };

    /// Gamepad of the events that tests and tools put in.
    static constexpr int InjectedGamepad = -1;

    Kind kind;
    /// The control, or the finger.
    long long source = 0;
    int gamepad = 0;
    /// How far the control is pushed, in x unless it is a direction; or where the finger or the pointer is,
    /// or the notches turned.
    Vector2 value;
    Touch::Phase phase = Touch::Phase::Began;
    bool isIndirect = false;
    /// What was typed, or the gamepad's name.
    std::string text;
    /// When the device did it, in seconds of its own clock.
    double time = Clock::RealTime();
};
