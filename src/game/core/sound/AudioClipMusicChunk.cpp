#include "game/core/sound/AudioClipMusicChunk.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/Mixer.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"

void AudioClipMusicChunk::Play() { Play(AudioManager::CROSSFADE_NORMAL_SPEED); }

void AudioClipMusicChunk::Play(float crossfadeSpeed) {
    AudioManager::PlayMusic(audioClip, crossfadeSpeed, true, loop);
    PlaySurroundings();
}

void AudioClipMusicChunk::PlaySurroundings() {
    AudioManager::SetEnemyTrack(enemyTrack);
    AudioManager::PlayAmbience(ambience);
    if (snapshot) snapshot->TransitionTo(1);
}

REGISTER_COMPONENT(AudioClipMusicChunk, FIELDS(audioClip, enemyTrack, ambience, snapshot, loop))
