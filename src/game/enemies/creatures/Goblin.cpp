/*
 * Lets the attack cooldown steer the goblin's running, and a clip pace its attack.
 * SetAttackCooling swaps the run weight between hunting and fleeing. In an attack the clip calls
 * PauseBeforeAttack and TargetPlayer, DoAttack dashes along the direction stored there, and
 * AttackOver closes the states.
 */
#include "game/enemies/creatures/Goblin.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "game/core/sound/AudioManager.h"

void Goblin::AuthoringDefaults() {
    Base::AuthoringDefaults();
    isHazardToTouch = false;
    health = 8;
    touchDamage = 1;
    gettingHitDuration = 0.15f;
    attackImmediately = true;
    runDirectionChangeFrequency = 1;
    runToTargetWeight = 100;
    stayWithinNoticeRange = false;
}

void Goblin::FirstFrame() {
    Base::FirstFrame();
    // SetAttackCooling overwrites runToTargetWeight, so the hunting value is kept here for the way
    // back.
    originalRunToTargetWeight = runToTargetWeight;
    attackHazard = object->Child("SlashHazard");
    daggerSpinAudioSource = Get<AudioSource>();
    if (daggerSpinAudioSource) daggerSpinAudioSource->clip = daggerSpinSoundEffect;
}

void Goblin::Frame() {
    Base::Frame();
    if (!anim) return;
    // A zero look has no direction, so the last one stays.
    if (const Vector2 look = GetAnimatorDirection(); look != Vector2()) direction = DirectionOf(look);
}

bool Goblin::CanAttack() { return Base::CanAttack() && target && Distance(Position(), target->Position()) < attackRange; }

void Goblin::SetAttackCooling(bool aAttackCooling) {
    Base::SetAttackCooling(aAttackCooling);
    runToTargetWeight = aAttackCooling ? runAwayWeight : originalRunToTargetWeight;
}

void Goblin::PauseBeforeAttack() {
    Begin(isAttacking);
    if (daggerSpinAudioSource) daggerSpinAudioSource->Play();
}

void Goblin::StopDaggerSpin() {
    if (daggerSpinAudioSource) daggerSpinAudioSource->Stop();
}

void Goblin::DoAttack() {
    Base::DoAttack();
    // A call during the dash or the rest after it ends here, without a second push or new timers.
    if (performingAttack) return;
    // With the defaults, 0.4 seconds of dagger and 1 of rest bring AttackOver after 1.4 seconds,
    // unless the clip calls it sooner.
    Begin(performingAttack, attackDuration + attackCooldown, [this] { AttackOver(); });
    StopDaggerSpin();
    if (myBody) myBody->AddRelativeForce(currentAttackDirection.Normalized() * attackSpeed);
    if (attackHazard) {
        attackHazard->SetActive(true);
        Begin(isDaggerOut, attackDuration, [this] { attackHazard->SetActive(false); });
    }
    AudioManager::PlaySound(attackSoundEffect);
}

void Goblin::AttackOver() {
    performingAttack.End();
    // If the attack is cut short, this puts the hazard away through its callback.
    isDaggerOut.End();
    isAttacking.End();
}

void Goblin::PlayAttackFalterSound() { AudioManager::PlaySound(attackFalterSoundEffect); }

void Goblin::Disabled() {
    Base::Disabled();
    // The spin is otherwise stopped in DoAttack, which a goblin disabled while aiming doesn't
    // reach.
    StopDaggerSpin();
}

REGISTER_COMPONENT(Goblin,
                   FIELDS(attackSpeed, attackRange, attackDuration, attackCooldown, runAwayWeight, attackSoundEffect, daggerSpinSoundEffect,
                          attackFalterSoundEffect),
                   OPERATIONS(PauseBeforeAttack, TargetPlayer, PlayAttackFalterSound, AttackOver))
