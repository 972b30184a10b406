#pragma once

#include <string>

class AudioClip;

/// A sound as other programs read it.
class WaveFile {
public:
    /// The content of such a file, with 16 bits for each value.
    static std::string From(AudioClip& clip);
};
