/*
 * Plays a looping sound of its own while the player is inside a trigger area. The player's
 * colliders are counted, so that the layer starts with the first that enters and ends with the
 * last that leaves. Disabling the area ends it too.
 */
#include "game/core/PlaySoundLayerTriggerArea.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/Mixer.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/AudioManager.h"
#include "game/core/Player.h"

void PlaySoundLayerTriggerArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    ++collidersInside;
    // A further collider of the player only raises the count. If no source could be had before, it
    // tries again.
    if (newAudioSource) return;
    newAudioSource = AudioManager::GetAudioSource();
    if (!newAudioSource) return;
    newAudioSource->clip = audioClip;
    newAudioSource->loop = true;
    newAudioSource->group = mixerGroup;
    newAudioSource->Play();
}

void PlaySoundLayerTriggerArea::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>() && --collidersInside <= 0) StopLayer();
}

void PlaySoundLayerTriggerArea::Disabled() { StopLayer(); }

void PlaySoundLayerTriggerArea::StopLayer() {
    // Starting again from zero keeps the count right when a leave is reported after the layer was
    // stopped by Disabled().
    collidersInside = 0;
    if (newAudioSource) newAudioSource->Destroy();
    newAudioSource = nullptr;
}

REGISTER_COMPONENT(PlaySoundLayerTriggerArea, FIELDS(audioClip, mixerGroup))
