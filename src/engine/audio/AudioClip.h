#pragma once

#include <atomic>
#include <memory>
#include <span>
#include <vector>

#include "engine/core/Asset.h"

/// A sound. "coin" is `data/sounds/coin.ogg` (or .wav), "music/marsh" is `data/music/marsh.ogg`.
///
/// It can be played at once: it is decoded while the game goes on, and long ones give their memory back when they end.
class AudioClip : public Asset {
public:
    static Ref<AudioClip> Load(const std::string& name);
    /// A sound made by code: one or two values for each moment, next to each other. Unset when they don't fit.
    static Ref<AudioClip> Make(std::string name, int channels, int rate, const std::vector<float>& samples);

    const int channels;
    const int rate;
    /// Number of moments; each has one value a channel.
    const int frames;

    float Length() const { return static_cast<float>(frames) / static_cast<float>(rate); }
    /// All values. Waits until they are decoded; they stay good until a source has played the clip to its end.
    std::span<const float> Samples();

private:
    friend class Audio;
    friend class Decoder;
    friend class Voices;

    AudioClip(std::string name, int channels, int rate, int frames);
    static Ref<AudioClip> OpenOgg(const std::string& name, const std::string& file);
    static Ref<AudioClip> OpenWav(const std::string& name, const std::string& file);

    bool IsLong() const { return frames > rate * 10; }
    /// Whether these frames and all between them may be read on the device's thread.
    bool IsReady(int first, int last) const;

    /// The Ogg file; empty when the samples came from elsewhere and must stay.
    std::string path;
    std::unique_ptr<float[]> samples;
    /// Decoding starts where the sound is first played and goes round: so many frames are done from there.
    int decodedFrom = 0;
    std::atomic<int> decoded = 0;
};
