/*
 * Starts an intro and books its loop to follow.
 */
#include "game/core/sound/IntroMusicChunk.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"

void IntroMusicChunk::Play() {
    AudioManager::ClearCrossfade();
    AudioManager::PlayMusic(introClip, false);
    PlaySurroundings();
    // Comes after PlayMusic, whose piece it lets play out. 4 beats at 120 bpm give 2 s.
    AudioManager::PlayMusicScheduled(audioClip, GetIntroOffset());
}

void IntroMusicChunk::Play(float) { Play(); }

REGISTER_COMPONENT(IntroMusicChunk, FIELDS(introClip, bpm, introBeatCount))
