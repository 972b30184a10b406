#pragma once

#include <deque>
#include <string>

class AudioClip;

/// Decodes Ogg Vorbis on a thread of its own, some of each waiting clip in turn, so that a long piece of music holds
/// nothing up.
class Decoder {
public:
    struct Format {
        int channels = 0;
        int rate = 0;
        int frames = 0;
        /// Otherwise the end is missing, and the rest can be heard.
        bool isWhole = true;
    };
    /// False when the file is damaged.
    static bool ReadFormat(const std::string& path, Format& format);

    /// Decodes the clip, beginning at a frame, unless that has been asked for before.
    static void Start(AudioClip& clip, int firstFrame);
    /// Waits until all of it is decoded.
    static void Finish(AudioClip& clip);
    /// Gives memory back that can be filled again; nothing may be playing the clip.
    static void Forget(AudioClip& clip);
    static void Stop();

private:
    class File;
    struct Job;

    /// Belongs to the lock, like all that both threads use.
    static std::deque<Job> jobs;
    static void Work();
    /// Decodes a quarter of a second of sound. False when the clip is done.
    static bool Continue(AudioClip& clip, File& file);
};
