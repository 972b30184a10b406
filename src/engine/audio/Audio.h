#pragma once

#include <vector>

/// The sound device and its clock.
class Audio {
public:
    /// Seconds of sound played since the start. Runs evenly and never stands still.
    static double Time();
    /// Smaller reacts sooner, larger never crackles. What plays goes on.
    static void SetBufferSize(int frames);
    static int BufferSize();
    static constexpr int Rate = 48000;

    /// Without a device, tests take the sound themselves: stereo, two values a frame.
    static std::vector<float> Render(int frames);

private:
    friend class Engine;
    friend class AudioSource;

    static bool Start(bool withDevice);
    /// Once a frame: passes on what components have changed.
    static void Update(float realSeconds);
    static void Stop();
};
