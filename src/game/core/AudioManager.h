#pragma once

/// The game's sounds and music.
class AudioManager {
public:
    /// Smaller buffers cure crackling on some phones.
    static void ChangeDSPBuffer(int aBufferSize);
};
