/*
 * Carries a leap and a hammer blow through one state, isAttacking. DoAttack() opens it, the
 * animation clip calls HammerSlam() by way of MaskHammerAnimTrigger, and the slam begins the state
 * anew with a short duration. Recover() runs at its end and takes back what both steps changed:
 * the attack area, the hittable flag and the mass.
 */
#include "game/enemies/creatures/MaskHammer.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/hazards/EnemyAttackArea.h"

void MaskHammer::AuthoringDefaults() {
    Base::AuthoringDefaults();
    isHazardToTouch = false;
    health = 5;
    touchDamage = 1;
    gettingHitDuration = 0.15f;
    runToTargetWeight = 1;
    attackImmediately = true;
}

void MaskHammer::FirstFrame() {
    Base::FirstFrame();
    slamObject = object->GetBelow<EnemyAttackArea>();
}

void MaskHammer::DoAttack() {
    hittable = false;
    // Has no duration, so something must end it. Recover() is handed over here too: an attack that
    // ends without a slam would otherwise leave the mask unhittable.
    Begin(isAttacking, [this] { Recover(); });
    const Vector3 way = WayToAim();
    if (myBody) myBody->AddRelativeForce(way.Normalized() * jumpSpeed);
    if (GetSpriteRenderer()) spriteRenderer->flipX = way.x > 0;
    AudioManager::PlaySound(attackSoundEffect);
}

void MaskHammer::HammerSlam() {
    if (slamObject) slamObject->EnableAttackArea(true);
    SceneCamera::ShakeScreen(0.5f, 0.5f);
    if (GameController::defaultDeathPoof) Instantiate(GameController::defaultDeathPoof, Position());
    AudioManager::PlaySound(attackHitSoundEffect);
    if (usedHammerPrefab) DropHammer();
    hittable = true;
    // Saves the mass only if the mask isn't heavy yet. With a mass of 1, a first slam stores 1 and
    // sets 50; a second one before Recover() would store 50, and the mask would stay heavy for
    // good.
    if (myBody && !std::exchange(isHeavy, true)) defaultMass = std::exchange(myBody->mass, 50.0f);
    Begin(isAttacking, postHammerSlamDuration, [this] { Recover(); });
}

void MaskHammer::DropHammer() {
    const bool isRight = GetSpriteRenderer() && spriteRenderer->flipX;
    // Becomes a sibling of the mask, not its child, so it stays where it fell when the mask moves
    // on.
    const Ref<Object> hammer = Instantiate(usedHammerPrefab, Position() + (isRight ? usedHammerOffsetRight : usedHammerOffsetLeft), {}, object->Parent());
    if (const Ref<SpriteRenderer> renderer = hammer->GetBelow<SpriteRenderer>()) renderer->flipX = isRight;
    // A hammer that can't hold loot doesn't use up a coin.
    if (const Ref<Hittable> loot = hammer->Get<Hittable>(); loot && hammersWithCoin > 0) {
        loot->lootValue = 1;
        --hammersWithCoin;
    }
    // A hammer that fell outside the bounds is moved to their nearest point.
    if (lootBounds) hammer->SetPosition(Vector3(lootBounds->ClosestPoint(hammer->Position())));
}

void MaskHammer::Recover() {
    if (slamObject) slamObject->EnableAttackArea(false);
    hittable = true;
    if (std::exchange(isHeavy, false)) myBody->mass = defaultMass;
}

void MaskHammerAnimTrigger::FirstFrame() {
    Base::FirstFrame();
    enemy = object->GetAbove<MaskHammer>();
}

void MaskHammerAnimTrigger::TriggerSlam() {
    if (enemy) enemy->HammerSlam();
}

REGISTER_COMPONENT(MaskHammer,
                   FIELDS(jumpSpeed, attackSoundEffect, attackHitSoundEffect, usedHammerPrefab, usedHammerOffsetLeft, usedHammerOffsetRight,
                          postHammerSlamDuration, hammersWithCoin),
                   OPERATIONS(HammerSlam, AttackOver))
REGISTER_COMPONENT(MaskHammerAnimTrigger, OPERATIONS(TriggerSlam))
