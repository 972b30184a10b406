/*
 * Drives a boar through one straight charge at a time. BeginAttack fixes the direction, DoAttack
 * starts the charge, PhysicsStep pushes along that direction, and Crash, reached from either
 * contact method, ends both states and starts the cooldown. The direction isn't renewed on the
 * way, so a target that steps aside can be missed.
 */
#include "game/enemies/creatures/PigCharger.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"

void PigCharger::AuthoringDefaults() {
    Base::AuthoringDefaults();
    health = 10;
    touchDamage = 1;
}

void PigCharger::FirstFrame() {
    Base::FirstFrame();
    // The cooldown starts with the crash.
    manualAttackCooldown = true;
    disableKnockBack = true;
    isHazardToTouch = false;
    chargeSoundSource = Get<AudioSource>();
    if (!chargeSoundSource) return;
    chargeSoundSource->clip = chargeSound;
    chargeSoundSource->loop = true;
    chargeSoundSource->playWhenEnabled = false;
}

void PigCharger::BeginAttack() {
    AudioManager::PlaySound(noticeSound);
    Begin(isAttacking);
    chargeDirection = (target->Position() - Position()).Normalized();
    // Enough to turn it round.
    if (myBody) myBody->AddForce(chargeDirection * 0.1f);
    if (anim) anim->ResetTrigger("collide");
}

void PigCharger::DoAttack() {
    Base::DoAttack();
    hasCharged = true;
    isHazardToTouch = true;
    chargeStart = Clock::Time();
    if (chargeSoundSource) chargeSoundSource->Play();
    // Runs when Crash ends the state, so touch damage and the looping sound stop together with the
    // charge.
    Begin(isCharging, [this] {
        isHazardToTouch = false;
        if (chargeSoundSource) chargeSoundSource->Stop();
    });
}

void PigCharger::PhysicsStep() {
    if (!myBody) return;
    if (isCharging) myBody->AddForce(chargeDirection * chargeSpeed);
    // Moving right mirrors the boar with -1; moving left, straight up or not at all gives 1.
    object->SetScale({myBody->velocity.Normalized().x > 0 ? -1.0f : 1.0f, 1, 1});
    if (!hasCharged && anim) anim->SetFloat("ySpeed", -1);
}

void PigCharger::ContactBegin(Ref<Collider> other) {
    // Touching the boar only counts while it charges.
    if (!isAttacking) return;
    // An enemy is hurt and the charge goes on, and the player doesn't stop it either; whatever
    // else it meets does.
    if (const Ref<Enemy> enemy = other->Get<Enemy>()) enemy->TakeDamage(touchDamage);
    else if (!other->Get<Player>()) Crash();
}

// The first half second is exempt, as the boar is still gathering speed. In a charge begun at
// 10.0, a speed of 0.3 is ignored at 10.4 and means a crash at 10.6.
void PigCharger::ContactStay(Ref<Collider> other) {
    Base::ContactStay(other);
    // A wall stops it too that it leant on before the charge, or that somebody is squeezed against.
    if (isCharging && Clock::Time() - chargeStart > 0.5f && myBody && myBody->velocity.Length() < 0.5f) Crash();
}

void PigCharger::Crash() {
    isAttacking.End();
    isCharging.End();
    if (anim) anim->SetTrigger("collide");
    if (myBody) myBody->velocity = {};
    StartAttackCooling();
    SceneCamera::ShakeScreen(1, 3);
    AudioManager::PlaySound(collideSound);
}

REGISTER_COMPONENT(PigCharger, FIELDS(chargeSpeed, noticeSound, chargeSound, collideSound))
