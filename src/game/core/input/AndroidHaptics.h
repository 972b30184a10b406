#pragma once

#include <vector>

/// The phone's vibrator. On devices without one nothing happens.
class AndroidHaptics {
public:
    /// Even strength 0 can just be felt; 1 is all the phone has.
    static void Vibrate(int milliseconds, float strength);
    /// Milliseconds of rest and of vibration in turn, again from the place `repeat` on unless that is -1.
    static void Vibrate(const std::vector<int>& pattern, int repeat);
    static void Cancel();
    static bool HasVibrator();
};
