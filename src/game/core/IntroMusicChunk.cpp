/*
 * Starts the intro clip and schedules the main clip at GetIntroOffset(), so that the second
 * follows the first without a further call.
 */
#include "game/core/IntroMusicChunk.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/AudioManager.h"

void IntroMusicChunk::Play() {
    AudioManager::ClearCrossfade();
    AudioManager::PlayMusic(introClip, false);
    PlaySurroundings();
    AudioManager::PlayMusicScheduled(audioClip, GetIntroOffset());
}

// The argument has no effect: an intro starts the same way through either overload.
void IntroMusicChunk::Play(float) { Play(); }

REGISTER_COMPONENT(IntroMusicChunk, FIELDS(introClip, bpm, introBeatCount))
