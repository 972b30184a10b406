/*
 * Answers an allowed hit with animation, sound, event and push, and ignores the amount of damage.
 */
#include "game/world/things/HitEffect.h"

#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"

bool HitEffect::TakeDamage(int) {
    if (!CanBeHit()) return false;
    AnimatorHit();
    AudioManager::PlaySound(hitSoundEffect);
    hitEvent.Raise();
    // At 0, the default, the player isn't pushed.
    if (knockBackPlayer > 0 && ScenePlayer::player) ScenePlayer::player->KnockBack(object, knockBackPlayer);
    return true;
}

REGISTER_COMPONENT(HitEffect, FIELDS(knockBackPlayer))
