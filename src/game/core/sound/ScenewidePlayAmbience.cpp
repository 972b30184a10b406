/*
 * Hands the ambience to AudioManager in the first frame; nothing here stops it again.
 */
#include "game/core/sound/ScenewidePlayAmbience.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"

void ScenewidePlayAmbience::FirstFrame() { AudioManager::PlayAmbience(ambience); }

REGISTER_COMPONENT(ScenewidePlayAmbience, FIELDS(ambience))
