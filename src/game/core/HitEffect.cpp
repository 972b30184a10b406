/*
 * Answers a hit with animation, sound, event and, if knockBackPlayer is above 0, a push; the
 * amount of damage doesn't matter.
 */
#include "game/core/HitEffect.h"

#include "engine/data/Register.h"
#include "game/core/AudioManager.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"

bool HitEffect::TakeDamage(int) {
    if (!CanBeHit()) return false;
    AnimatorHit();
    AudioManager::PlaySound(hitSoundEffect);
    hitEvent.Raise();
    if (knockBackPlayer > 0 && GameController::player) GameController::player->KnockBack(object, knockBackPlayer);
    return true;
}

REGISTER_COMPONENT(HitEffect, FIELDS(knockBackPlayer))
