#pragma once

#include "engine/core/Component.h"

class AudioClip;

/// Is heard when the player comes in.
class PlaySoundArea : public Component {
    COMPONENT(PlaySoundArea, Component)
public:
    Ref<AudioClip> sound;
    bool once = false;
    /// A short tune over the music.
    bool riff = false;
    float volume = 1;

    void TriggerEnter(Ref<Collider> other) override;
};
