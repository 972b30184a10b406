#pragma once

#include "engine/core/Component.h"

class AudioClip;

/// Plays a sound when the player comes into the trigger area.
class PlaySoundArea : public Component {
    COMPONENT(PlaySoundArea, Component)
public:
    Ref<AudioClip> sound;
    bool once = false;
    /// Plays the sound as a short tune over the music.
    bool riff = false;
    float volume = 1;

    void TriggerEnter(Ref<Collider> other) override;
};
