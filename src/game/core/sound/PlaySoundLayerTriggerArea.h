#pragma once

#include "engine/core/Component.h"

class AudioClip;
class AudioSource;
class MixerGroup;

/// A sound that goes on as long as the player is in the trigger area: a waterfall, machines behind a wall.
class PlaySoundLayerTriggerArea : public Component {
    COMPONENT(PlaySoundLayerTriggerArea, Component)
public:
    Ref<AudioClip> audioClip;
    Ref<MixerGroup> mixerGroup;
    /// There while it sounds.
    Ref<AudioSource> newAudioSource;

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
    void Enabled() override;
    void Disabled() override;

private:
    void StartLayer();
    void StopLayer();

    /// A player of several colliders leaves with the last one.
    int collidersInside = 0;
};
