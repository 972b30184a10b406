/*
 * Adds a looping source to the AudioManager's object while the player is inside. With `music` set,
 * Frame keeps the layer as loud as that music and puts it in step whenever the music returns.
 */
#include "game/core/sound/PlaySoundLayerTriggerArea.h"

#include <cmath>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/Mixer.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/sound/AudioManager.h"

void PlaySoundLayerTriggerArea::TriggerEnter(Ref<Collider> other) {
    // Counts the player's colliders: 0 to 1 starts the layer, 1 to 2 leaves it alone.
    if (other->Get<Player>() && collidersInside++ == 0) StartLayer();
}

void PlaySoundLayerTriggerArea::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>() && --collidersInside == 0) StopLayer();
}

void PlaySoundLayerTriggerArea::Enabled() {
    // Disabled() ends the source but keeps the count, so a player still inside gets the layer
    // back.
    if (collidersInside > 0) StartLayer();
}

void PlaySoundLayerTriggerArea::Disabled() { StopLayer(); }

/// What plays this music now, perhaps fading; unset when it isn't heard.
static Ref<AudioSource> FindMusic(const Ref<AudioClip>& music) {
    for (const Ref<AudioSource>& source : {AudioManager::me->currentMusicSource, AudioManager::me->otherMusicSource}) {
        if (source && source->clip == music && source->IsPlaying()) return source;
    }
    return nullptr;
}

void PlaySoundLayerTriggerArea::Frame() {
    if (!music || !newAudioSource) return;
    const Ref<AudioSource> playing = FindMusic(music);
    const float volume = playing ? playing->volume : 0;
    if (newAudioSource->volume == 0 && volume > 0) {
        // The music is new or back, at another place. Both are set, since that puts them in step to the sample.
        const float time = playing->Time();
        playing->SetTime(time);
        // The layer may be shorter than its music: at 50 s, a layer of 16 s goes to 2 s.
        newAudioSource->SetTime(std::fmod(time, audioClip->Length()));
    }
    // Falls to 0 when the music is gone, which is what lets the step above run at its return.
    newAudioSource->volume = volume;
}

void PlaySoundLayerTriggerArea::StartLayer() {
    newAudioSource = AudioManager::GetAudioSource();
    if (!newAudioSource) return;
    newAudioSource->clip = audioClip;
    newAudioSource->loop = true;
    newAudioSource->group = mixerGroup;
    // Frame() lets it join its music.
    if (music) newAudioSource->volume = 0;
    newAudioSource->Play();
}

void PlaySoundLayerTriggerArea::StopLayer() {
    // It sits on the manager's object and would play on there.
    if (newAudioSource) newAudioSource->Destroy();
    newAudioSource = nullptr;
}

REGISTER_COMPONENT(PlaySoundLayerTriggerArea, FIELDS(audioClip, mixerGroup, music))
