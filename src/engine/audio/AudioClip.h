#pragma once

#include <vector>

#include "engine/core/Asset.h"

/// A sound from `data/sounds` (Ogg Vorbis or WAV), decoded whole.
class AudioClip : public Asset {
public:
    static Ref<AudioClip> Load(const std::string& name);
    static Ref<AudioClip> Make(std::string name, int channels, int rate, std::vector<float> samples);

    /// One value a channel, channels next to each other.
    const std::vector<float> samples;
    const int channels;
    const int rate;

    float Length() const { return static_cast<float>(samples.size()) / static_cast<float>(channels * rate); }

private:
    AudioClip(std::string name, int channels, int rate, std::vector<float> samples);
};
