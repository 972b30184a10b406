/*
 * The single attack becomes a leap. The enemy faces its aim when the attack begins; at the blow it
 * is pushed that way and hurts by touch until isAttacking ends.
 */
#include "game/enemies/behaviour/JumpingEnemy.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "game/core/sound/AudioManager.h"

void JumpingEnemy::AuthoringDefaults() {
    Base::AuthoringDefaults();
    isHazardToTouch = false;
    health = 5;
    touchDamage = 1;
}

void JumpingEnemy::BeginAttack() { SetSpriteFlip(WayToAim().x > 0); }

void JumpingEnemy::DoAttack() {
    Base::DoAttack();
    // Measured again, since the target may have moved since BeginAttack. If it is lost by now, the
    // leap goes to where it was last.
    const Vector3 way = WayToAim();
    if (myBody) myBody->AddRelativeForce(way.Normalized() * jumpSpeed);
    SetSpriteFlip(way.x > 0);
    disableKnockBack = true;
    Begin(isAttacking, attackDuration, [this] { disableKnockBack = false; });
    AudioManager::PlaySound(attackSoundEffect);
}

void JumpingEnemy::SetSpriteFlip(bool flip) {
    if (GetSpriteRenderer()) spriteRenderer->flipX = flip;
}

REGISTER_COMPONENT(JumpingEnemy, FIELDS(jumpSpeed, attackDuration, attackSoundEffect), OPERATIONS(AttackOver))
REGISTER_COMPONENT(JumpingEnemyAnimationTrigger)
