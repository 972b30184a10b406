/*
 * Plays the listed sound whose index is passed in. The sign is tested before the cast to size_t,
 * which would turn -1 into a huge index.
 */
#include "game/core/AnimationTools.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/AudioManager.h"

void AnimationTools::FirstFrame() { anim = Get<Animator>(); }

void AnimationTools::PlayAudioClip(int index) {
    if (index >= 0 && index < static_cast<int>(audioClips.size())) AudioManager::PlaySound(audioClips[static_cast<size_t>(index)]);
}

REGISTER_COMPONENT(AnimationTools, FIELDS(audioClips), OPERATIONS(PlayAudioClip))
