/*
 * Plays single pulses and patterns on an Android phone through SDL's haptics. Play stores a
 * pattern in the one shared wave, and Update, which has to be called regularly, plays the entries
 * that are due. Pulse, Play and Cancel each replace the wave, so the newest request wins. Pulses
 * go through Vibrate, which raises Pulsed even without a device.
 */
#include "engine/platform/Vibrator.h"

#include <SDL.h>

#include <algorithm>
#include <numeric>
#include <string_view>
#include <utility>

#include "engine/core/Clock.h"

namespace {

SDL_Haptic* device = nullptr;
bool wasSought = false;

struct Wave {
    std::vector<int> pattern;
    int repeatFrom = -1;
    size_t next = 0;
    float nextTime = 0;
};
Wave wave;

/// Desktops list wheels and pads here, which have their own ways to shake.
SDL_Haptic* Device() {
    // Marked as sought before the search, so a failed one isn't repeated until Stop resets the
    // mark.
    if (std::exchange(wasSought, true) || std::string_view(SDL_GetPlatform()) != "Android") return device;
    if (SDL_InitSubSystem(SDL_INIT_HAPTIC) != 0) return nullptr;
    for (int i = 0; i < SDL_NumHaptics() && !device; ++i) {
        const char* const name = SDL_HapticName(i);
        if (name && std::string_view(name) == "VIBRATOR_SERVICE") device = SDL_HapticOpen(i);
    }
    if (device) SDL_HapticRumbleInit(device);
    return device;
}

void Vibrate(int milliseconds, int strength) {
    if (milliseconds <= 0) return;
    if (Device()) SDL_HapticRumblePlay(device, static_cast<float>(strength) / 255, static_cast<Uint32>(milliseconds));
    Vibrator::Pulsed().Raise(milliseconds, strength);
}
}

bool Vibrator::Exists() { return Device() != nullptr; }

void Vibrator::Pulse(int milliseconds, float strength) {
    wave = {};
    // A strength of 0.5 gives 127, and 0 gives 1.
    Vibrate(milliseconds, static_cast<int>(std::clamp(strength * 255, 1.0f, 255.0f)));
}

void Vibrator::Play(std::vector<int> pattern, int repeatFrom) {
    for (int& milliseconds : pattern) milliseconds = std::max(0, milliseconds);
    // A round that takes no time would never end.
    const bool repeats = repeatFrom >= 0 && repeatFrom < std::ssize(pattern) && std::accumulate(pattern.begin() + repeatFrom, pattern.end(), 0) > 0;
    wave = {std::move(pattern), repeats ? repeatFrom : -1, 0, Clock::RealTime()};
    Update();
}

void Vibrator::Cancel() {
    wave = {};
    if (device) SDL_HapticRumbleStop(device);
}

void Vibrator::Update() {
    // After a long frame several entries may be due. Each length is added to the planned time and
    // not to the present one, so delays don't add up. With {0, 100, 50, 200} the first pulse
    // starts at once and the second after 0.15 seconds.
    while (wave.next < wave.pattern.size() && wave.nextTime <= Clock::RealTime()) {
        const size_t current = wave.next++;
        const int milliseconds = wave.pattern[current];
        wave.nextTime += static_cast<float>(milliseconds) / 1000;
        if (wave.next == wave.pattern.size() && wave.repeatFrom >= 0) wave.next = static_cast<size_t>(wave.repeatFrom);
        // The place in the list decides, also after a jump back: even ones rest, odd ones vibrate.
        // This comes last, when the wave has already moved on, so a listener of Pulsed may replace
        // it.
        if (current % 2 == 1) Vibrate(milliseconds, 255);
    }
}

void Vibrator::Stop() {
    Cancel();
    if (device) SDL_HapticClose(device);
    device = nullptr;
    wasSought = false;
}

Event<int, int>& Vibrator::Pulsed() {
    static Event<int, int> event;
    return event;
}
