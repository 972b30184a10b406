#pragma once

/// Game time and real time. All values stay the same during a frame.
class Clock {
public:
    /// Game seconds since the start; stands still while time is stopped.
    static float Time();
    /// Game seconds since the last frame; inside a physics step, the length of the step.
    static float FrameTime();
    /// Seconds since the start, whatever the game does.
    static float RealTime();
    static float RealFrameTime();
    static int FrameCount();
    /// Whether this call is part of a physics step: PhysicsStep, touch and what follows from them.
    static bool IsInPhysicsStep();

    /// How fast game time runs when nothing stops it; 1 again after each scene load.
    static void SetTimeScale(float scale);
    /// 0 while something stops time.
    static float TimeScale();

    static constexpr float PhysicsStepTime = 0.02f;

private:
    friend class Engine;
    friend class Physics;
    friend class Scenes;

    static void Reset();
    static void StartFrame(float seconds);
    /// Whether another physics step fits into the game time passed. While it runs, FrameTime is the step's.
    static bool StartPhysicsStep();
    /// How far the game is between the last two physics steps, 0 to 1.
    static float StepFraction();
    /// Ends all that slows or stops time.
    static void LetTimeRun();
};

/// One reason to stop time. The game runs again when no reason is left: a pause menu that closes during a hit's short
/// freeze doesn't end the freeze. A scene load ends all of them.
class TimeHold {
public:
    TimeHold() = default;
    ~TimeHold() { Release(); }
    TimeHold(const TimeHold&) = delete;
    TimeHold& operator=(const TimeHold&) = delete;

    void Hold();
    void Release();
    bool IsHolding() const;

private:
    /// Number of the scene load during which it was taken; an older one no longer holds.
    int holdingSince = -1;
};
