#pragma once

#include "engine/core/Component.h"

/// Base of the music for a place or a fight, started by one call from areas, scenes, bosses and animation clips.
class MusicChunk : public Component {
    COMPONENT(MusicChunk, Component)
public:
    virtual void Play() = 0;
};
