#pragma once

#include "engine/core/Component.h"

class AudioClipMusicChunk;
class PlayMusicTriggerArea;

/// The music round Rodazu's house, which stops when she is gone.
class BunMusicArea : public Component {
    COMPONENT(BunMusicArea, Component)
public:
    Ref<AudioClipMusicChunk> noMusicChunk;
    Ref<PlayMusicTriggerArea> musicArea;

    void FirstFrame() override;
};
