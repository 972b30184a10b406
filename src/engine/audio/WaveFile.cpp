/*
 * Writes a clip as a RIFF file of 16-bit PCM, header first, then the samples.
 */
#include "engine/audio/WaveFile.h"

#include "engine/audio/AudioClip.h"

namespace {
/// Smallest first, whatever the device does itself.
void Append(std::string& file, uint32_t number, int bytes) {
    // The shift comes before the mask: 0x1234 in two bytes gives 0x34, 0x12.
    for (int i = 0; i < bytes; ++i) file += static_cast<char>(number >> 8 * i & 0xff);
}
}

std::string WaveFile::From(AudioClip& clip) {
    const std::span<const float> samples = clip.Samples();
    const auto size = static_cast<uint32_t>(samples.size() * 2);
    const auto rate = static_cast<uint32_t>(clip.rate), channels = static_cast<uint32_t>(clip.channels);
    std::string file = "RIFF";
    file.reserve(44 + size);
    // Counts what follows this number: 36 more header bytes and the samples.
    Append(file, 36 + size, 4);
    file += "WAVEfmt ";
    Append(file, 16, 4);
    Append(file, 1, 2);
    Append(file, channels, 2);
    Append(file, rate, 4);
    Append(file, rate * channels * 2, 4);
    Append(file, channels * 2, 2);
    Append(file, 16, 2);
    file += "data";
    Append(file, size, 4);
    // Louder than full would come out as a crack.
    for (const float sample : samples) Append(file, static_cast<uint32_t>(static_cast<int>(std::clamp(sample, -1.0f, 1.0f) * 32767)), 2);
    return file;
}
