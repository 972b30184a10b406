#include "game/core/sound/PlaySoundLayerTriggerArea.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/Mixer.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/sound/AudioManager.h"

void PlaySoundLayerTriggerArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>() && collidersInside++ == 0) StartLayer();
}

void PlaySoundLayerTriggerArea::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>() && --collidersInside == 0) StopLayer();
}

void PlaySoundLayerTriggerArea::Enabled() {
    if (collidersInside > 0) StartLayer();
}

void PlaySoundLayerTriggerArea::Disabled() { StopLayer(); }

void PlaySoundLayerTriggerArea::StartLayer() {
    newAudioSource = AudioManager::GetAudioSource();
    if (!newAudioSource) return;
    newAudioSource->clip = audioClip;
    newAudioSource->loop = true;
    newAudioSource->group = mixerGroup;
    newAudioSource->Play();
}

void PlaySoundLayerTriggerArea::StopLayer() {
    if (newAudioSource) newAudioSource->Destroy();
    newAudioSource = nullptr;
}

REGISTER_COMPONENT(PlaySoundLayerTriggerArea, FIELDS(audioClip, mixerGroup))
