/*
 * Hands its sound to the AudioManager on the first frame, as a riff or as an ordinary effect.
 */
#include "game/core/sound/PlaySound.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"

void PlaySound::FirstFrame() {
    if (riff) {
        AudioManager::PlayRiff(sound, volume);
    } else {
        AudioManager::PlaySound(sound, volume);
    }
}

REGISTER_COMPONENT(PlaySound, FIELDS(sound, riff, volume))
