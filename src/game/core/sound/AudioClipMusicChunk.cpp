/*
 * Starts a piece of music through the AudioManager, then brings the fight layer, the ambience and
 * the mixer in line with it.
 */
#include "game/core/sound/AudioClipMusicChunk.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/Mixer.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"

void AudioClipMusicChunk::Play() { Play(AudioManager::CROSSFADE_NORMAL_SPEED); }

void AudioClipMusicChunk::Play(float crossfadeSpeed) {
    // Asked before PlayMusic, which sets currentMusic: afterwards a first piece couldn't be told
    // from a change, whose step with the old music beginsAt would break.
    const bool isFirst = AudioManager::me && !AudioManager::me->currentMusic;
    AudioManager::PlayMusic(audioClip, crossfadeSpeed, true, loop);
    if (isFirst && AudioManager::me->currentMusic) AudioManager::me->currentMusicSource->SetTime(beginsAt);
    PlaySurroundings();
}

void AudioClipMusicChunk::PlaySurroundings() {
    AudioManager::SetEnemyTrack(enemyTrack);
    AudioManager::PlayAmbience(ambience);
    if (snapshot) snapshot->TransitionTo(1);
}

REGISTER_COMPONENT(AudioClipMusicChunk, FIELDS(audioClip, enemyTrack, ambience, snapshot, loop, beginsAt))
