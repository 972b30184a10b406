#pragma once

#include "engine/core/Component.h"

class AudioClipMusicChunk;

/// Plays the music of a place when the player comes into the trigger area.
class PlayMusicTriggerArea : public Component {
    COMPONENT(PlayMusicTriggerArea, Component)
public:
    Ref<AudioClipMusicChunk> musicChunk;
    /// Played instead while Riviz is with the player.
    Ref<AudioClipMusicChunk> exploreFriendMusicChunk;
    /// Below 0: the usual one.
    float customCrossfadeSpeed = -1;
    bool enabled = true;
    /// Seconds that the player must stay before the music changes.
    float waitTime = 0;
    TimedState waiting;
    bool playerInArea = false;

    /// Switched on while the player is inside, the area plays its music.
    void EnableMusicTriggerArea(bool anEnable);

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
    void Enabled() override;

private:
    bool isDue = false;
    void PlaySoon();
    void WaitAndPlay();
    void PlayMusic();
};
