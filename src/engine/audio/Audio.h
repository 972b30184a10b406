#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Ref.h"

class AudioClip;
class AudioSource;

/// The sound device and its clock.
class Audio {
public:
    /// Seconds of sound played since the start. Runs evenly and never stands still. The same during a frame: all that a
    /// frame starts, places or ends happens at this time, exact to the sample.
    static double Time();
    /// Smaller reacts sooner, larger never crackles. What plays goes on.
    static void SetBufferSize(int frames);
    static int BufferSize();
    static constexpr int Rate = 48000;

    /// False when the game runs silently.
    static bool HasDevice();
    /// Without a device, tests take the sound themselves: stereo, two values a frame. Time goes on by as much.
    static std::vector<float> Render(int frames);
    /// The same while the game runs: each frame adds what is heard in it. Unset: unheard again.
    static void Record(std::vector<float>* sound);

private:
    friend class Engine;
    friend class AudioSource;

    static void Start(bool withDevice);
    /// Once a frame: passes on what components have changed.
    static void Update(float realSeconds);
    static void Stop();

    // Voices of sources. A voice's number is good until it ends, and 0 is none.
    struct Begin {
        Ref<AudioClip> clip;
        /// Beside the source's own clip, once, at this part of the source's volume.
        bool isOnce = false;
        float volume = 1;
        /// Frames on the clock, and into the clip.
        int64_t at = 0;
        double from = 0;
        int fadeIn = 0;
    };
    static int Play(AudioSource& source, const Begin& begin);
    static void End(int voice);
    static void EndAll(AudioSource& source);
    static bool IsPlaying(int voice);
    static int64_t StartOf(int voice);
    /// Frames into the clip, now.
    static double Position(int voice);

    /// Frames of sound since the start, the same during a frame.
    static int64_t Now();
    static bool Open(int bufferSize);
    static void SendChanges();
    static void SendEnd(int place);
    static void SendTone(int place);
    /// Finds out which voices have ended.
    static void TakeReport();
    /// The voice's place can be taken again, and so can the memory of a long clip that nobody else plays.
    static void Free(int place);
    static std::vector<float> Mix(int frames);
};
