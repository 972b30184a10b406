#pragma once

#include <vector>

#include "engine/core/Event.h"

/// The vibrator of a phone. On anything else, and when it fails, nothing happens and the game goes on.
class Vibrator {
public:
    static bool Exists();
    /// Strength from 0 to 1; even 0 can just be felt.
    static void Pulse(int milliseconds, float strength);
    /// Milliseconds of rest and of full vibration in turn. At the end it goes on from that place in the list, until
    /// cancelled; by default it ends.
    static void Play(std::vector<int> pattern, int repeatFrom = -1);
    static void Cancel();

    /// Raised with the milliseconds and the strength, 1 to 255, of each pulse, also where no vibrator is: for tests.
    static Event<int, int>& Pulsed();

private:
    friend class Engine;
    static void Update();
    static void Stop();
};
