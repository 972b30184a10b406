/*
 * Passes the wanted buffer size straight on to the engine's audio.
 */
#include "game/core/AudioManager.h"

#include "engine/audio/Audio.h"

void AudioManager::ChangeDSPBuffer(int aBufferSize) { Audio::SetBufferSize(aBufferSize); }
