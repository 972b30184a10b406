#pragma once

#include <chrono>

/// Keeps frames evenly apart.
class FramePace {
public:
    /// Sleeps until the next frame is due, if the display hasn't made the game wait already, and returns the seconds that
    /// the last frame took. Small differences are evened out, so that motion doesn't shiver.
    float Wait(double framesPerSecond);
    /// The next frame starts afresh, after a load or a pause.
    void Forget() { isRunning = false; }

    /// The length to play a frame with that was measured to take so long.
    double Even(double seconds, double period);

private:
    using Time = std::chrono::steady_clock::time_point;
    Time last;
    double left = 0;
    bool isRunning = false;
};
