#pragma once

#include "game/core/sound/MusicChunk.h"

class AudioClip;
class MixerSnapshot;

/// A piece of music, together with the ambience, the layer for fights and the mixer snapshot that belong to it. What isn't
/// set falls silent; without a snapshot the mixer stays as it is.
class AudioClipMusicChunk : public MusicChunk {
    COMPONENT(AudioClipMusicChunk, MusicChunk)
public:
    Ref<AudioClip> audioClip;
    /// A layer that joins the music while enemies are near. As long as the music, or a whole part of it.
    Ref<AudioClip> enemyTrack;
    Ref<AudioClip> ambience;
    Ref<MixerSnapshot> snapshot;
    bool loop = true;
    /// Seconds into the music, for the first that a scene hears: places that share a piece each begin with a phrase of their own.
    float beginsAt = 0;

    void Play() override;
    virtual void Play(float crossfadeSpeed);

protected:
    void PlaySurroundings();
};
