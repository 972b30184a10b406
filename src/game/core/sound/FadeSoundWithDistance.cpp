/*
 * Sets the volume of its object's AudioSource to the given share of `loudest`.
 */
#include "game/core/sound/FadeSoundWithDistance.h"

#include "engine/audio/AudioSource.h"
#include "engine/data/Register.h"

void FadeSoundWithDistance::DoDistanceLogic(float percentDistance) { Get<AudioSource>()->volume = loudest * percentDistance; }

REGISTER_COMPONENT(FadeSoundWithDistance, FIELDS(loudest))
