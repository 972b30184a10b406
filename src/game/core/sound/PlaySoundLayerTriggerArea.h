#pragma once

#include "engine/core/Component.h"

class AudioClip;
class AudioSource;
class MixerGroup;

/// Plays a sound for as long as the player is in the trigger area: a waterfall, machines behind a wall.
class PlaySoundLayerTriggerArea : public Component {
    COMPONENT(PlaySoundLayerTriggerArea, Component)
public:
    Ref<AudioClip> audioClip;
    Ref<MixerGroup> mixerGroup;
    /// The sound is a voice of this music: heard only with it, as loud, and in step. Unset: heard always.
    Ref<AudioClip> music;
    /// Exists while the sound plays.
    Ref<AudioSource> newAudioSource;

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
    void Enabled() override;
    void Disabled() override;
    void Frame() override;

private:
    void StartLayer();
    void StopLayer();

    /// The player may have several colliders: he has left when the last one has.
    int collidersInside = 0;
};
