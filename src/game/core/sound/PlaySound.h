#pragma once

#include "engine/core/Component.h"

class AudioClip;

/// An object that is heard once, when it comes into the scene.
class PlaySound : public Component {
    COMPONENT(PlaySound, Component)
public:
    Ref<AudioClip> sound;
    /// As a short tune over the music.
    bool riff = false;
    float volume = 1;

    void FirstFrame() override;
};
