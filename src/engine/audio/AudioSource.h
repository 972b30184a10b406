#pragma once

#include "engine/core/Component.h"

class AudioClip;
class MixerGroup;

/// Plays sounds. It falls silent when its object goes inactive or is destroyed, and plays on while game time is stopped.
class AudioSource : public Component {
    COMPONENT(AudioSource, Component)
public:
    /// Unset: silence.
    Ref<AudioClip> clip;
    Ref<MixerGroup> group;
    bool loop = false;
    bool playWhenEnabled = false;
    float volume = 1;
    /// 0 stands still, and counts as playing.
    float pitch = 1;

    void Play();
    /// From an exact moment of the audio clock, so that two sources stay in step.
    void PlayAt(double audioTime);
    void Stop();
    bool IsPlaying() const;
    /// Plays a clip once beside everything else; an unset clip does nothing.
    void PlayOnce(const Ref<AudioClip>& once, float onceVolume = 1);

    /// Seconds into the clip.
    float Time() const;
    void SetTime(float seconds);

    void Enabled() override;
    void Disabled() override;

private:
    friend class Audio;
    int voice = 0;
};
