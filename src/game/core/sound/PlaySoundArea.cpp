/*
 * Hands its sound to the AudioManager when the player enters, as a riff or as an effect.
 */
#include "game/core/sound/PlaySoundArea.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/sound/AudioManager.h"

void PlaySoundArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    if (riff) AudioManager::PlayRiff(sound, volume);
    else AudioManager::PlaySound(sound, volume);
    // The sound plays on a source of the AudioManager, not on this object.
    if (once) Destroy();
}

REGISTER_COMPONENT(PlaySoundArea, FIELDS(sound, once, riff, volume))
