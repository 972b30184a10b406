/*
 * Plays a scene's sound on sources that static calls reach through `me`. Music has two of them
 * that trade roles: ChangeMusic starts a clip on the other one and swaps the two, then Frame moves
 * their volumes until the current one is at 1. ScheduleMusic uses the same pair. Attacks start a
 * further source in step with the music; WatchEnemies and CheckIfDisableEnemyTrack later ask for
 * its end, and Frame fades it out. Created has to run first, since it finds the sources and sets
 * `me`.
 */
#include "game/core/sound/AudioManager.h"

#include <cmath>

#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/Mixer.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/tools/GameTools.h"
#include "game/save/SaveManager.h"

namespace {
Ref<AudioSource> FindSource(const Component& manager, std::string_view name) {
    const Ref<Object> child = manager.object->Child(name);
    return child ? child->Get<AudioSource>() : nullptr;
}

/// At the same place as what is heard already, so that the beat goes on.
void PlayInStep(AudioSource& source, float time) {
    // A clip shorter than the music wraps round: 19 s into the music, a clip of 8 s enters at 3 s.
    source.SetTime(std::fmod(time, source.clip->Length()));
    if (!source.IsPlaying()) source.Play();
}
}

void AudioManager::Created() {
    me = this;
    sfxSource = FindSource(*this, "Sfx");
    textSource = FindSource(*this, "Text");
    musicSource1 = FindSource(*this, "Music1");
    musicSource2 = FindSource(*this, "Music2");
    riffSource = FindSource(*this, "Riff");
    ambienceSource = FindSource(*this, "Ambience");
    enemyTrackSource = FindSource(*this, "EnemyTrack");
    currentMusicSource = musicSource1;
    otherMusicSource = musicSource2;

    SceneEvents::enemyAttackEvent.Add(this, &AudioManager::EnemyEngaged);
    SceneEvents::enemyHitEvent.Add(this, &AudioManager::EnemyEngaged);
    SceneEvents::enemyTouchDamageEvent.Add(this, &AudioManager::EnemyEngaged);
    SceneEvents::enemyKilledEvent.Add(this, &AudioManager::CheckEnemies);
    SceneEvents::areaChangeEvent.Add(this, &AudioManager::CheckEnemies);

    InitPlayerVolumesLater();
    After(2, [this] { canAlterEnemyTrack = true; });
}

Routine AudioManager::InitPlayerVolumesLater() {
    co_await EndOfFrame();
    InitPlayerVolumes();
}

void AudioManager::InitPlayerVolumes() {
    // Reads the old flag and sets it in one step, so that only the first call gets through.
    if (std::exchange(playerVolumesSet, true)) return;
    SetPlayerMusicVolume(SaveManager::GetPlayerMusicVolume());
    SetPlayerSfxVolume(SaveManager::GetPlayerSfxVolume());
    if (!GameTools::IsMobile()) SetCustomParameter("internalSfxVolume", -15);
}

void AudioManager::Frame() {
    if (doCrossfade) Crossfade();
    if (fadeEnemyTrack) FadeEnemyTrack();
}

// ---- Effects. A scene without sound plays on silently. ----

void AudioManager::PlaySound(Ref<AudioClip> audioClip, float volume) {
    // What ends with the scene isn't heard any more.
    if (!me || !audioClip || !me->IsRunning()) return;
    me->InitPlayerVolumes();
    me->sfxSource->PlayOnce(audioClip, volume);
}

void AudioManager::PlayRiff(Ref<AudioClip> audioClip, float volume) {
    if (!me || !audioClip) return;
    me->InitPlayerVolumes();
    me->riffSource->PlayOnce(audioClip, volume);
}

void AudioManager::PlayTextSound(Ref<AudioClip> audioClip) {
    // With a letter every 0.05 s, the blips of the second and third are dropped and the fourth
    // sounds, 0.15 s after the first.
    if (!me || !audioClip || Clock::Time() - me->lastTalkSoundTime < MIN_TALK_SOUND_TIME) return;
    me->InitPlayerVolumes();
    me->lastTalkSoundTime = Clock::Time();
    // The pitch changes a little with each syllable, so that speech doesn't sound like one repeated note.
    static constexpr float melody[] = {1, 1.07f, 0.97f, 1.03f, 0.92f, 1.05f, 0.95f};
    me->textSource->pitch = melody[me->syllable++ % std::size(melody)];
    me->textSource->PlayOnce(audioClip);
}

// ---- Music. ----

void AudioManager::PlayMusic(Ref<AudioClip> aMusic) { PlayMusic(aMusic, CROSSFADE_NORMAL_SPEED, true, true); }
void AudioManager::PlayMusic(Ref<AudioClip> aMusic, float aCrossfadeSpeed) { PlayMusic(aMusic, aCrossfadeSpeed, true, true); }
// The type of the second argument picks the overload: 0.f is a speed and changes at once, false
// lets the present piece be asked for again.
void AudioManager::PlayMusic(Ref<AudioClip> aMusic, bool canCrossfade) { PlayMusic(aMusic, CROSSFADE_NORMAL_SPEED, canCrossfade, true); }
void AudioManager::PlayMusic(Ref<AudioClip> aMusic, bool canCrossfade, bool loop) { PlayMusic(aMusic, CROSSFADE_NORMAL_SPEED, canCrossfade, loop); }
void AudioManager::PlayMusic(Ref<AudioClip> aMusic, float aCrossfadeSpeed, bool canCrossfade, bool loop) {
    if (me) me->ChangeMusic(aMusic, aCrossfadeSpeed, canCrossfade, loop);
}
// Silence is faded to like a piece: the source without a clip still rises to 1, ready for the next
// music.
void AudioManager::FadeOutMusic(float aCrossfadeSpeed) { PlayMusic(nullptr, aCrossfadeSpeed, true, true); }

// `canCrossfade` only decides whether a request for the present piece is dropped; whether there is
// a fade depends on the speed.
void AudioManager::ChangeMusic(Ref<AudioClip> audioClip, float aCrossfadeSpeed, bool canCrossfade, bool loop) {
    InitPlayerVolumes();
    if (disableMusicChange || !musicSource1 || !musicSource2 || (canCrossfade && audioClip == currentMusic)) return;
    // After silence there is nothing to keep in step with, so the piece starts at 0. Its volume is
    // left alone: a fade to silence that still runs goes on raising it.
    if (!currentMusic) {
        currentMusicSource->clip = currentMusic = audioClip;
        currentMusicSource->loop = loop;
        currentMusicSource->SetTime(0);
        currentMusicSource->Play();
        return;
    }

    currentCrossfadeSpeed = aCrossfadeSpeed;
    doCrossfade = aCrossfadeSpeed > 0;
    // Without a fade Crossfade doesn't run, so the volumes get their final values here. The swap
    // is still to come, which is why the other source gets the 1.
    if (!doCrossfade) {
        otherMusicSource->volume = 1;
        currentMusicSource->volume = 0;
    } else if (otherMusicSource->clip != audioClip) {
        // Someone who turns back at the border of two areas hears the first music return from where it had faded to.
        otherMusicSource->volume = 0;
    }
    const float time = currentMusicSource->Time();
    otherMusicSource->clip = audioClip;
    otherMusicSource->loop = loop;
    if (audioClip) {
        // What is heard only once is heard from its beginning.
        PlayInStep(*otherMusicSource, loop ? time : 0);
        Log::Message("ModTime: " + Text::From(std::fmod(time, audioClip->Length())) + ", CurrentTime: " + Text::From(time) +
                     ", ClipLength: " + Text::From(audioClip->Length()) + ", RealTime: " + Text::From(otherMusicSource->Time()));
    }
    currentMusic = audioClip;
    // Swapped last, since the lines above still need the old piece's time and source. From here on
    // Crossfade raises the new one and lowers the old.
    std::swap(currentMusicSource, otherMusicSource);
}

void AudioManager::Crossfade() {
    // At speed 0.5 a frame of 0.02 s changes the volume by 0.01, so a whole fade takes 2 s.
    const float change = Clock::FrameTime() * currentCrossfadeSpeed;
    currentMusicSource->volume = std::min(currentMusicSource->volume + change, 1.f);
    otherMusicSource->volume = std::max(otherMusicSource->volume - change, 0.f);
    // The rising source decides: the falling one may have started below 1, after a fade cut short,
    // and be at 0 already.
    if (currentMusicSource->volume >= 1) ClearCrossfade();
}

void AudioManager::ClearCrossfade() {
    if (!me) return;
    me->doCrossfade = false;
    me->currentMusicSource->volume = 1;
    me->otherMusicSource->volume = 0;
}

void AudioManager::PlayMusic() {
    if (!me || disableMusicChange || !me->currentMusicSource) return;
    me->currentMusicSource->loop = true;
    me->currentMusicSource->Stop();
    me->currentMusicSource->Play();
}

void AudioManager::PlayMusicScheduled(Ref<AudioClip> aMusic, float aDelay) {
    if (me) me->ScheduleMusic(aMusic, aDelay);
}

void AudioManager::ScheduleMusic(Ref<AudioClip> aMusic, float aDelay) {
    InitPlayerVolumes();
    if (!musicSource1 || !musicSource2) return;
    // An intro that was to fade in over other music is heard whole instead: its loop comes soon.
    if (doCrossfade && currentMusic) {
        ClearCrossfade();
        currentMusicSource->SetTime(0);
    }
    // Otherwise the intro would begin again beneath the piece that follows it.
    currentMusicSource->loop = false;
    otherMusicSource->Stop();
    // Set before the piece is heard, so that asking for it during the intro counts as music that
    // plays already.
    otherMusicSource->clip = currentMusic = aMusic;
    otherMusicSource->volume = 1;
    otherMusicSource->loop = true;
    // Counted on the audio clock: a start that waited for a frame could miss the beat.
    otherMusicSource->PlayAt(Audio::Time() + aDelay);
    std::swap(currentMusicSource, otherMusicSource);
}

void AudioManager::StopMusic() {
    if (!me) return;
    for (const Ref<AudioSource>& source : {me->musicSource1, me->musicSource2, me->enemyTrackSource}) {
        if (source) source->Stop();
    }
    // Tells ChangeMusic to start the next piece from its beginning, and StartEnemyTrack to keep
    // quiet until then.
    me->currentMusic = nullptr;
}

void AudioManager::PlayAmbience(Ref<AudioClip> anAmbience) {
    const Ref<AudioSource> source = me ? me->ambienceSource : nullptr;
    if (disableMusicChange || !source || source->clip == anAmbience) return;
    source->clip = anAmbience;
    source->loop = true;
    source->Play();
}

// ---- The layer for fights. ----

void AudioManager::SetEnemyTrack(Ref<AudioClip> anEnemyTrack) {
    const Ref<AudioSource> source = me ? me->enemyTrackSource : nullptr;
    if (disableMusicChange || !source) return;
    if (!anEnemyTrack) source->Stop();
    source->clip = anEnemyTrack;
    source->loop = true;
}

void AudioManager::EnableEnemyTrack(bool enable) {
    if (!me || !me->enemyTrackSource || !me->enemyTrackSource->clip) return;
    if (enable) me->StartEnemyTrack();
    else me->fadeEnemyTrack = true;
}

void AudioManager::StartEnemyTrack() {
    InitPlayerVolumes();
    // The layer joins music. Where none plays, as after a death, it would be heard alone.
    if (!currentMusic || enemyTrackSource->IsPlaying()) return;
    enemyTrackSource->volume = 1;
    PlayInStep(*enemyTrackSource, currentMusicSource ? currentMusicSource->Time() : 0);
    // A watch from an earlier start may still be waiting, and would fade this layer too early.
    watchEnemiesRoutine.Stop();
    watchEnemiesRoutine = WatchEnemies();
}

// Waits before each look: with 7 s, enemies gone at 8 s are noticed at 14 s, unless
// CheckIfDisableEnemyTrack finds out sooner.
Routine AudioManager::WatchEnemies() {
    do co_await Seconds(ENEMY_TRACK_DURATION);
    while (Surroundings::AreEnemiesNearby());
    EnableEnemyTrack(false);
}

void AudioManager::CheckIfDisableEnemyTrack() {
    if (!me || !me->canAlterEnemyTrack) return;
    // Looks a second after the kill or the change of area; if an enemy is near then, the layer
    // stays and WatchEnemies keeps looking.
    me->After(me->lookForEnemiesRoutine, 1, [] {
        if (!Surroundings::AreEnemiesNearby()) EnableEnemyTrack(false);
    });
}

void AudioManager::FadeEnemyTrack() {
    enemyTrackSource->volume -= Clock::FrameTime() * ENEMY_TRACK_FADE_SPEED;
    if (enemyTrackSource->volume > 0) return;
    // Stopped, not just silent: StartEnemyTrack takes a source that plays for a layer that is
    // heard, and wouldn't bring it back.
    enemyTrackSource->Stop();
    fadeEnemyTrack = false;
}

Ref<AudioSource> AudioManager::GetAudioSource() {
    if (!me) return nullptr;
    const Ref<AudioSource> source = me->object->Add<AudioSource>();
    if (me->sfxSource) source->group = me->sfxSource->group;
    return source;
}
Ref<Mixer> AudioManager::GetAudioMixer() { return me ? me->mixer : nullptr; }

// ---- The mixer. ----

void AudioManager::SetPlayerMusicVolume(float aVolume) {
    SetCustomParameter("playerMusicVolume", aVolume);
    SaveManager::SetPlayerMusicVolume(aVolume);
}
void AudioManager::SetPlayerSfxVolume(float aVolume) {
    SetCustomParameter("playerSfxVolume", aVolume);
    SaveManager::SetPlayerSfxVolume(aVolume);
}
void AudioManager::SetCustomParameter(const std::string& aParam, float aValue) {
    if (const Ref<Mixer> own = GetAudioMixer()) own->SetParameter(aParam, aValue);
}
void AudioManager::ClearAudioMixerSnapshot(float transitionTime) {
    if (!me || !me->normalSnapshot) return Log::Error("ERROR: Audio snapshot or Audio manager missing (ClearAudioMixerSnapshot)");
    me->normalSnapshot->TransitionTo(transitionTime);
}
// Works on the mixer, not on the sources, so a crossfade goes on undisturbed meanwhile.
void AudioManager::MuteMusic(float aFadeTime) {
    if (me && me->muteSnapshot) me->muteSnapshot->TransitionTo(aFadeTime);
}
void AudioManager::ChangeDSPBuffer(int aBufferSize) { Audio::SetBufferSize(aBufferSize); }

REGISTER_COMPONENT(AudioManager, FIELDS(mixer, normalSnapshot, muteSnapshot, ENEMY_TRACK_DURATION))
