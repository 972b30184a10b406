#include "engine/platform/FramePace.h"

#include <cmath>
#include <thread>
#include <utility>

float FramePace::Wait(double framesPerSecond) {
    using Seconds = std::chrono::duration<double>;
    const double period = 1 / framesPerSecond;
    if (isRunning) {
        // A display that paces the game itself is a little early or late; then there is nothing to wait for.
        const double passed = Seconds(std::chrono::steady_clock::now() - last).count();
        if (passed < period * 0.9) {
            std::this_thread::sleep_until(last + std::chrono::duration_cast<std::chrono::steady_clock::duration>(Seconds(period)));
        }
    }
    const Time now = std::chrono::steady_clock::now();
    const double seconds = isRunning ? Seconds(now - last).count() : period;
    isRunning = true;
    last = now;
    return static_cast<float>(Even(seconds, period));
}

double FramePace::Even(double seconds, double period) {
    left += seconds;
    const double whole = std::round(left / period) * period;
    if (whole > 0 && std::abs(left - whole) < period / 4) {
        // What remains is made up for later; a display that runs slightly off the period must not add up to a jolt.
        left = (left - whole) * 0.9;
        return whole;
    }
    return std::exchange(left, 0.0);
}
