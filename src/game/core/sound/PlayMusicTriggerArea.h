#pragma once

#include "engine/core/Component.h"

class AudioClipMusicChunk;

/// The music of a place: it starts when the player comes into the trigger area.
class PlayMusicTriggerArea : public Component {
    COMPONENT(PlayMusicTriggerArea, Component)
public:
    Ref<AudioClipMusicChunk> musicChunk;
    /// Instead of it while the explorer is with the player.
    Ref<AudioClipMusicChunk> exploreFriendMusicChunk;
    /// Below 0: the usual one.
    float customCrossfadeSpeed = -1;
    bool enabled = true;
    /// Seconds. Someone who only passes through hears nothing new.
    float waitTime = 0;
    TimedState waiting;
    bool playerInArea = false;

    /// Switched on with the player inside, it plays.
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
