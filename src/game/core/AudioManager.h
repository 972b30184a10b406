#pragma once

#include "engine/core/Ref.h"

class AudioClip;

/// The game's sounds and music.
class AudioManager {
public:
    static void PlaySound(Ref<AudioClip> audioClip, float volume = 1);
    /// A short tune, over the music.
    static void PlayRiff(Ref<AudioClip> audioClip, float volume);
    static void MuteMusic(float aFadeTime);
    static void UnmuteMusic(float aFadeTime);
    static void EnableEnemyTrack(bool enable);
    /// Smaller buffers cure crackling on some phones.
    static void ChangeDSPBuffer(int aBufferSize);
};
