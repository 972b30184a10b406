#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"

class AudioClip;
class AudioSource;
class Mixer;
class MixerSnapshot;

/// Plays everything that is heard in the game: effects, short tunes, the blips of typed text, music, ambience and the layer that joins the music in fights.
/// Each scene has one; what plays ends with its scene.
///
/// Unset clips are silence: an effect does nothing, music fades out, ambience stops.
class AudioManager : public Component {
    COMPONENT(AudioManager, Component)
public:
    static constexpr float CROSSFADE_NORMAL_SPEED = 1;
    static constexpr float ENEMY_TRACK_FADE_SPEED = 1;
    static constexpr float MIN_TALK_SOUND_TIME = 0.13f;

    /// The audio manager of the present scene.
    static inline Ref<AudioManager> me;
    /// Outlives the scene that sets it.
    static inline RunValue<bool> disableMusicChange{false};

    Ref<Mixer> mixer;
    Ref<MixerSnapshot> normalSnapshot;
    Ref<MixerSnapshot> muteSnapshot;

    // Found by the names of the children: Sfx, Text, Music1, Music2, Riff, Ambience, EnemyTrack.
    Ref<AudioSource> sfxSource;
    Ref<AudioSource> textSource;
    Ref<AudioSource> musicSource1;
    Ref<AudioSource> musicSource2;
    Ref<AudioSource> riffSource;
    Ref<AudioSource> ambienceSource;
    Ref<AudioSource> enemyTrackSource;

    Ref<AudioSource> currentMusicSource;
    Ref<AudioSource> otherMusicSource;
    Ref<AudioClip> currentMusic;
    float currentCrossfadeSpeed = CROSSFADE_NORMAL_SPEED;
    bool doCrossfade = false;
    /// Off while a scene starts: its first kills and area changes come from that start, not from a fight.
    bool canAlterEnemyTrack = false;
    /// Seconds from one look for enemies to the next.
    float ENEMY_TRACK_DURATION = 7;
    bool fadeEnemyTrack = false;
    float lastTalkSoundTime = 0;
    int syllable = 0;
    bool playerVolumesSet = false;

    static void PlaySound(Ref<AudioClip> audioClip, float volume = 1);
    /// A short tune, over the music.
    static void PlayRiff(Ref<AudioClip> audioClip, float volume);
    /// The blip of a letter. Fast typing leaves some out.
    static void PlayTextSound(Ref<AudioClip> audioClip);

    /// Fades to other music at the same place in the bar. Speeds are parts of the volume a second; 0 changes at once.
    /// Music that plays already goes on, unless `canCrossfade` is off.
    static void PlayMusic(Ref<AudioClip> aMusic);
    static void PlayMusic(Ref<AudioClip> aMusic, float aCrossfadeSpeed);
    static void PlayMusic(Ref<AudioClip> aMusic, bool canCrossfade);
    static void PlayMusic(Ref<AudioClip> aMusic, bool canCrossfade, bool loop);
    static void PlayMusic(Ref<AudioClip> aMusic, float aCrossfadeSpeed, bool canCrossfade, bool loop);
    /// Plays the present music from its beginning again.
    static void PlayMusic();
    /// The present piece plays to its end, and this one starts exactly so many seconds from now.
    static void PlayMusicScheduled(Ref<AudioClip> aMusic, float aDelay);
    static void FadeOutMusic(float aCrossfadeSpeed = CROSSFADE_NORMAL_SPEED);
    static void StopMusic();
    static void ClearCrossfade();
    /// While it is off, requests for music and ambience are ignored.
    static void EnableMusicChange(bool enable) { disableMusicChange = !enable; }
    static void PlayAmbience(Ref<AudioClip> anAmbience);

    /// Sets the layer that joins the music while enemies are near.
    static void SetEnemyTrack(Ref<AudioClip> anEnemyTrack);
    static void EnableEnemyTrack(bool enable);
    static void CheckIfDisableEnemyTrack();

    /// A new source for whoever needs one of his own: set it up, play it, and destroy it in the end.
    static Ref<AudioSource> GetAudioSource();
    static Ref<Mixer> GetAudioMixer();

    // In dB. Remembered as the player's settings.
    static void SetPlayerMusicVolume(float aVolume);
    static void SetPlayerSfxVolume(float aVolume);
    static void SetCustomParameter(const std::string& aParam, float aValue);
    /// Lets everything sound as usual again.
    static void ClearAudioMixerSnapshot(float transitionTime = 1);
    static void MuteMusic(float aFadeTime);
    static void UnmuteMusic(float aFadeTime) { ClearAudioMixerSnapshot(aFadeTime); }
    /// Smaller buffers cure crackling on some phones.
    static void ChangeDSPBuffer(int aBufferSize);

    void Created() override;
    void Frame() override;

private:
    void ChangeMusic(Ref<AudioClip> audioClip, float aCrossfadeSpeed, bool canCrossfade, bool loop);
    void ScheduleMusic(Ref<AudioClip> aMusic, float aDelay);
    void StartEnemyTrack();
    void EnemyEngaged() { EnableEnemyTrack(true); }
    void CheckEnemies() { CheckIfDisableEnemyTrack(); }

    /// The player's settings count from the first sound on.
    void InitPlayerVolumes();
    Routine InitPlayerVolumesLater();
    void Crossfade();
    void FadeEnemyTrack();
    Routine WatchEnemies();

    Routine watchEnemiesRoutine;
    Routine lookForEnemiesRoutine;
};
