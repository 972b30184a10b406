/*
 * Plays its sound as a riff or as a plain sound when the player enters.
 */
#include "game/world/PlaySoundArea.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/AudioManager.h"
#include "game/core/Player.h"

void PlaySoundArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    if (riff) AudioManager::PlayRiff(sound, volume);
    else AudioManager::PlaySound(sound, volume);
    // Only this component is told to go, not its whole object.
    if (once) Destroy();
}

REGISTER_COMPONENT(PlaySoundArea, FIELDS(sound, once, riff, volume))
