/*
 * Hands each call on unchanged to the engine's vibrator and keeps no state, so no instance is
 * needed.
 */
#include "game/core/input/AndroidHaptics.h"

#include "engine/platform/Vibrator.h"

void AndroidHaptics::Vibrate(int milliseconds, float strength) { Vibrator::Pulse(milliseconds, strength); }
void AndroidHaptics::Vibrate(const std::vector<int>& pattern, int repeat) { Vibrator::Play(pattern, repeat); }
void AndroidHaptics::Cancel() { Vibrator::Cancel(); }
bool AndroidHaptics::HasVibrator() { return Vibrator::Exists(); }
