#pragma once

#include "engine/core/Component.h"

class AudioClip;
class MixerGroup;

/// Plays sounds. It falls silent when its object goes inactive or is destroyed, and plays on while game time is stopped.
class AudioSource : public Component {
    COMPONENT(AudioSource, Component)
public:
    /// Unset: silence. Another clip ends the one that plays and waits for Play.
    Ref<AudioClip> clip;
    Ref<MixerGroup> group;
    /// Switched off while it plays, the clip goes on to its end.
    bool loop = false;
    bool playWhenEnabled = false;
    float volume = 1;
    /// 0 stands still, and counts as playing.
    float pitch = 1;

    /// From the beginning, or from where SetTime has put it.
    void Play();
    /// At an exact moment of the audio clock, so that two sources stay in step.
    void PlayAt(double audioTime);
    void Stop();
    bool IsPlaying() const;
    /// Plays a clip once beside everything else; an unset clip does nothing.
    void PlayOnce(const Ref<AudioClip>& once, float onceVolume = 1);
    /// For animation clips and authored events, which name the sound.
    void PlayOnce(const std::string& name);

    /// Seconds into the clip.
    float Time() const;
    /// Two sources set to the same time in one frame are in step to the sample.
    void SetTime(float seconds);

    void Enabled() override;
    void Disabled() override;

private:
    void Begin(int64_t at, int fadeIn);

    int voice = 0;
    /// Where the next Play begins, in frames of the clip.
    double from = 0;
};
