#pragma once

#include "engine/core/Component.h"

class AudioClipMusicChunk;
class PlayMusicTriggerArea;

/// The music in Rodazu's house. Once she is gone, `noMusicChunk` replaces it.
class BunMusicArea : public Component {
    COMPONENT(BunMusicArea, Component)
public:
    Ref<AudioClipMusicChunk> noMusicChunk;
    Ref<PlayMusicTriggerArea> musicArea;

    void FirstFrame() override;
};
