#pragma once

#include "engine/core/Component.h"

class AudioClip;

/// Plays the ambience of a scene from its start.
class ScenewidePlayAmbience : public Component {
    COMPONENT(ScenewidePlayAmbience, Component)
public:
    Ref<AudioClip> ambience;

    void FirstFrame() override;
};
