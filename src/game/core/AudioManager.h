#pragma once

#include "engine/core/Ref.h"

class AudioClip;

/// The game's sounds and music.
class AudioManager {
public:
    static void PlaySound(Ref<AudioClip> audioClip, float volume = 1);
    static void EnableEnemyTrack(bool enable);
    /// Smaller buffers cure crackling on some phones.
    static void ChangeDSPBuffer(int aBufferSize);
};
