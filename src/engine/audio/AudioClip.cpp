/*
 * Finds sounds by name and makes clips of them. An Ogg file gives only its format at first;
 * Decoder fills in the samples later, and IsReady tells how far it has come. A WAV file is
 * converted to floats at once and goes through Make, so its clip is complete from the start.
 */
#include "engine/audio/AudioClip.h"

#include <SDL.h>

#include <algorithm>
#include <cstring>
#include <map>

#include "engine/audio/Audio.h"
#include "engine/audio/Decoder.h"
#include "engine/core/Log.h"
#include "engine/core/StartValues.h"
#include "engine/platform/Files.h"

namespace {
std::map<std::string, Ref<AudioClip>> clips;
const StartValues startValues(clips);
}

AudioClip::AudioClip(std::string name, int channels, int rate, int frames) : Asset(std::move(name)), channels(channels), rate(rate), frames(frames) {}

Ref<AudioClip> AudioClip::Load(const std::string& name) {
    if (const auto known = clips.find(name); known != clips.end()) return known->second;
    const std::string file = name.find('/') == std::string::npos ? "sounds/" + name : name;
    Ref<AudioClip> clip = OpenOgg(name, file + ".ogg");
    if (!clip) clip = OpenWav(name, file + ".wav");
    // A name without a usable file is kept as unset, so asking again doesn't search the files
    // again.
    return clips[name] = clip;
}

Ref<AudioClip> AudioClip::OpenOgg(const std::string& name, const std::string& file) {
    if (!Files::HasData(file)) return nullptr;
    const std::string path = Files::DataPath(file);
    Decoder::Format format;
    if (!Decoder::ReadFormat(path, format)) {
        Log::Error(file + " is damaged or no Ogg Vorbis file with one or two channels.");
        return nullptr;
    }
    if (!format.isWhole) Log::Error(file + " is cut off: its end is missing.");
    auto* const clip = new AudioClip(name, format.channels, format.rate, format.frames);
    clip->path = path;
    // Short clips are decoded ahead. One of more than ten seconds, 441000 frames at a rate of
    // 44100, waits until it is played.
    if (Audio::HasDevice() && !clip->IsLong()) Decoder::Start(*clip, 0);
    return clip;
}

Ref<AudioClip> AudioClip::OpenWav(const std::string& name, const std::string& file) {
    std::string content;
    if (!Files::ReadData(file, content)) return nullptr;
    // The length that the file gives itself counts from behind these eight bytes.
    Uint32 length = 0;
    if (content.size() >= 8) std::memcpy(&length, content.data() + 4, sizeof length);
    // Only reported: what there is still goes to SDL. Added in 64 bits, since a length near the
    // top of 32 would wrap round to a small one.
    if (SDL_SwapLE32(length) + uint64_t{8} > content.size()) Log::Error(file + " is cut off: its end is missing.");
    SDL_AudioSpec spec;
    Uint8* bytes = nullptr;
    Uint32 size = 0;
    if (!SDL_LoadWAV_RW(SDL_RWFromConstMem(content.data(), static_cast<int>(content.size())), 1, &spec, &bytes, &size)) {
        Log::Error(file + ": " + SDL_GetError());
        return nullptr;
    }
    const Uint8 channels = std::min<Uint8>(spec.channels, 2);
    SDL_AudioCVT conversion;
    if (SDL_BuildAudioCVT(&conversion, spec.format, spec.channels, spec.freq, AUDIO_F32SYS, channels, spec.freq) < 0) {
        SDL_FreeWAV(bytes);
        Log::Error(file + ": " + SDL_GetError());
        return nullptr;
    }
    // The conversion works in place and may need len_mult times the room; the extra value makes up
    // for rounding down.
    std::vector<float> samples((static_cast<size_t>(size) * conversion.len_mult) / sizeof(float) + 1);
    conversion.buf = reinterpret_cast<Uint8*>(samples.data());
    conversion.len = static_cast<int>(size);
    std::copy_n(bytes, size, conversion.buf);
    SDL_FreeWAV(bytes);
    SDL_ConvertAudio(&conversion);
    samples.resize(static_cast<size_t>(conversion.needed ? conversion.len_cvt : conversion.len) / sizeof(float));
    return Make(name, channels, spec.freq, samples);
}

Ref<AudioClip> AudioClip::Make(std::string name, int channels, int rate, const std::vector<float>& samples) {
    // The channels are checked first, so the remainder never divides by 0.
    if (channels < 1 || channels > 2 || rate <= 0 || samples.size() % static_cast<size_t>(channels) != 0) return nullptr;
    auto* const clip = new AudioClip(std::move(name), channels, rate, static_cast<int>(samples.size()) / channels);
    clip->samples = std::make_unique_for_overwrite<float[]>(samples.size());
    std::copy(samples.begin(), samples.end(), clip->samples.get());
    // Counts as decoded whole, so Finish doesn't wait. As its path is empty, Forget leaves it
    // alone.
    clip->decoded = clip->frames;
    return clip;
}

std::span<const float> AudioClip::Samples() {
    Decoder::Finish(*this);
    return {samples.get(), static_cast<size_t>(frames) * static_cast<size_t>(channels)};
}

bool AudioClip::IsReady(int first, int last) const {
    // Pairs with the release in Decoder::Continue: the values of the frames counted here can be
    // seen.
    const int done = decoded.load(std::memory_order_acquire);
    if (done == frames) return true;
    // Tells how many frames after decodedFrom one is decoded. Of 1000 frames begun at 900 with 200
    // done, frame 950 is at 50 and frame 50 at 150, so both are ready. From 800 to 950 gives 900
    // and 50: the order fails.
    const auto place = [&](int frame) { return (std::clamp(frame, 0, frames - 1) - decodedFrom + frames) % frames; };
    return place(first) <= place(last) && place(last) < done;
}
