#include "engine/core/Clock.h"

#include <algorithm>

namespace {

/// A long hitch makes the game slow down rather than simulate without end.
constexpr float LongestFrame = 0.1f;

struct State {
    // Doubles: after a day of play a float would count in steps of 8 ms.
    double time = 0;
    double realTime = 0;
    double stepTime = 0;
    float frameTime = 0;
    float realFrameTime = 0;
    int frameCount = 0;
    float scale = 1;
    bool isInStep = false;
} state;

int holders = 0;
int sceneLoads = 0;
}

float Clock::Time() { return static_cast<float>(state.isInStep ? state.stepTime : state.time); }
float Clock::FrameTime() { return state.isInStep ? PhysicsStepTime : state.frameTime; }
float Clock::RealTime() { return static_cast<float>(state.realTime); }
float Clock::RealFrameTime() { return state.realFrameTime; }
int Clock::FrameCount() { return state.frameCount; }
bool Clock::IsInPhysicsStep() { return state.isInStep; }

void Clock::SetTimeScale(float scale) { state.scale = std::max(scale, 0.0f); }
float Clock::TimeScale() { return holders > 0 ? 0 : state.scale; }

void Clock::Reset() {
    state = {};
    LetTimeRun();
}

void Clock::StartFrame(float seconds) {
    state.realFrameTime = std::max(seconds, 0.0f);
    state.realTime += state.realFrameTime;
    state.frameTime = std::min(state.realFrameTime, LongestFrame) * TimeScale();
    state.time += state.frameTime;
    ++state.frameCount;
}

bool Clock::StartPhysicsStep() {
    // The small allowance keeps rounding from splitting a step's time between two frames.
    if (TimeScale() == 0 || state.stepTime + PhysicsStepTime > state.time + 1e-6) {
        state.isInStep = false;
        return false;
    }
    state.stepTime += PhysicsStepTime;
    state.isInStep = true;
    return true;
}

float Clock::StepFraction() { return std::clamp(static_cast<float>((state.time - state.stepTime) / PhysicsStepTime), 0.0f, 1.0f); }

void Clock::LetTimeRun() {
    state.scale = 1;
    holders = 0;
    ++sceneLoads;
}

void TimeHold::Hold() {
    if (IsHolding()) return;
    holdingSince = sceneLoads;
    ++holders;
}

void TimeHold::Release() {
    if (!IsHolding()) return;
    holdingSince = -1;
    --holders;
}

bool TimeHold::IsHolding() const { return holdingSince == sceneLoads; }
