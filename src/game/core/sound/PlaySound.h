#pragma once

#include "engine/core/Component.h"

class AudioClip;

/// Plays a sound once, when its object comes into the scene.
class PlaySound : public Component {
    COMPONENT(PlaySound, Component)
public:
    Ref<AudioClip> sound;
    /// Plays the sound as a short tune over the music.
    bool riff = false;
    float volume = 1;

    void FirstFrame() override;
};
