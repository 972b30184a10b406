#pragma once

#include "game/core/sound/AudioClipMusicChunk.h"

/// Music with an intro that is heard once; the loop takes over on the beat.
class IntroMusicChunk : public AudioClipMusicChunk {
    COMPONENT(IntroMusicChunk, AudioClipMusicChunk)
public:
    Ref<AudioClip> introClip;
    float bpm = 120;
    /// Beats until the loop begins. The intro itself may ring on.
    float introBeatCount = 4;

    float GetIntroOffset() const { return 60 / bpm * introBeatCount; }
    void Play() override;
    void Play(float crossfadeSpeed) override;
};
