#pragma once

#include <array>
#include <atomic>
#include <cstdint>

class AudioClip;

/// What sounds at the moment. It is mixed on the device's own thread, which must never wait: the game sends commands
/// through a queue and reads reports, and neither side takes a lock or memory.
class Voices {
public:
    static constexpr int Count = 64;
    /// Low passes from here on change nothing.
    static constexpr float Open = 20000;

    /// How a voice sounds. All changes are spread over a few milliseconds.
    struct Tone {
        float volume = 1;
        float pitch = 1;
        float lowPass = Open;
        bool loop = false;
        bool operator==(const Tone&) const = default;
    };

    struct Command {
        enum class Kind { Moment, Start, Change, End };
        Kind kind = Kind::Moment;
        int place = 0;
        int id = 0;
        /// Frames since the start of the sound. A moment is the game's idea of now, to which later commands refer: when
        /// it has already passed, they are late together and stay in step.
        int64_t at = 0;
        Tone tone;
        const AudioClip* clip = nullptr;
        /// Frames into the clip.
        double from = 0;
        int fadeIn = 0;
        /// Starts as soon as it can, and rather late than without its first part.
        bool isSudden = false;
    };

    struct Report {
        struct Voice {
            /// 0: silent.
            int id = 0;
            double position = 0;
            /// Frames of the clip for each one heard.
            double step = 0;
        };
        int64_t time = 0;
        /// When it was written, in nanoseconds of the steady clock.
        int64_t writtenAt = 0;
        /// The last moment received.
        int moment = 0;
        std::array<Voice, Count> voices;
    };

    // For the game.
    /// False when the queue is full: try again in the next frame.
    bool Send(const Command& command);
    /// Hands over everything sent since the last time, at once.
    void Publish();
    const Report& Latest();

    // For the device.
    /// Stereo, two values a frame.
    void Mix(float* output, int frames);
    /// Time goes by unheard.
    void Pass(int frames);

private:
    /// A value on its way to another.
    struct Glide {
        float value = 0, target = 0, step = 0;
        int left = 0;
        void To(float newTarget, int frames);
        float Next();
    };
    struct Voice {
        const AudioClip* clip = nullptr;
        int id = 0;
        int64_t startsAt = 0, endsAt = 0;
        double position = 0;
        Tone tone;
        Glide volume;
        bool isSudden = false;
        bool isEnding = false;
        float cutoff = Open;
        /// What the low pass remembers of each side.
        float memory[2][2] = {};

        double Step() const;
    };
    static constexpr int BlockSize = 256;
    static constexpr uint32_t QueueSize = 1024;

    void TakeCommands();
    void Start(const Command& command);
    void WriteReport();
    /// Adds the voice's part of a block.
    void Add(Voice& voice, float* block, int frames);
    void Play(Voice& voice, float* block, int frames);
    static int Read(Voice& voice, float* to, int frames);
    /// At another pitch, or from between two frames.
    static void Resample(const Voice& voice, float* out, int count);
    static void Muffle(Voice& voice, float* sound, int frames);
    static void Pass(Voice& voice, int64_t from, int frames);

    std::array<Voice, Count> voices;
    int64_t time = 0;
    int64_t lateness = 0;
    int lastMoment = 0;

    std::array<Command, QueueSize> queue;
    uint32_t sent = 0;
    std::atomic<uint32_t> published = 0;
    std::atomic<uint32_t> taken = 0;

    // Three reports: one is being written, one read, and the third changes hands.
    static constexpr int IsNew = 4;
    std::array<Report, 3> reports;
    int written = 0;
    int read = 1;
    std::atomic<int> between = 2;
};
