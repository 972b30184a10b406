/*
 * Runs a loop of swimming, leaping, lying on the ground and returning, held in several flags
 * instead of one state. BeginAttack leaves the water, OnAttackHitGround settles where the leap
 * came down, OnAttackEnd sends the shark home, and Frame starts the jump back once isInWater and
 * canJumpIntoWater are both set. StartSwimming closes the loop. For the way home the target, the
 * ranges and the run weight are changed, and they must be restored before the next hunt.
 */
#include "game/enemies/creatures/CatShark.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/core/sound/AudioManager.h"

void CatShark::AuthoringDefaults() {
    Base::AuthoringDefaults();
    isHazardToTouch = false;
    health = 4;
    touchDamage = 1;
    gettingHitDuration = 0.15f;
    attackImmediately = true;
    runDirectionChangeFrequency = 2;
    runToTargetWeight = 1;
    stayWithinNoticeRange = false;
}

void CatShark::FirstFrame() {
    Base::FirstFrame();
    hittable = true;
    originalRunWeight = runToTargetWeight;
    originalNoticeRange = noticeRange;
    originalForgetRange = forgetRange;
    previosPos = Position();
    // The cooldown starts with the return to the water.
    manualAttackCooldown = true;
    // The layer the object came with has to be read before it is replaced, since BeginAttack puts
    // the shark back on it for the leap.
    enemyLayer = object->GetLayer();
    waterEnemyLayer = Layers::Find("WaterEnemy");
    object->SetLayer(waterEnemyLayer);
}

void CatShark::Frame() {
    Base::Frame();
    if (!isAttacking && !jumpingIntoWater) {
        const float moved = Position().x - previosPos.x;
        if (GetSpriteRenderer() && std::abs(moved) > 0.25f) spriteRenderer->flipX = moved > 0;
    }
    if (attackHitGround) {
        // Clearing the velocity on each frame keeps the rest of the leap, or a push, from making
        // the shark slide while it lies there.
        if (myBody) myBody->velocity = {};
    } else if (!isAttacking && !jumpingIntoWater && !swimming && isInWater && canJumpIntoWater) {
        JumpIntoWater();
    }
    previosPos = Position();
}

// Out of the water

bool CatShark::CanAttack() { return Base::CanAttack() && swimming && target && Distance(Position(), target->Position()) < attackRange; }

void CatShark::BeginAttack() {
    object->SetLayer(enemyLayer);
    if (anim) anim->ResetTrigger("hit");
    AudioManager::PlaySound(attackSound);
    AudioManager::PlaySound(splashSound);
    hittable = false;
    Begin(isAttacking);
    isHazardToTouch = true;
    swimming = false;
    Leap(TargetPosition());
    Splash();
}

void CatShark::Leap(const Vector3& point) {
    // Only the direction comes from the point: a target 1 unit away gets the same push as one 3
    // units away.
    if (myBody) myBody->AddRelativeForce((point - Position()).Normalized() * attackSpeed);
}

void CatShark::Splash() {
    if (splashEffect) Instantiate(splashEffect, Position());
}

// A leap that comes down in the pond skips the rest on the ground and goes straight to swimming.
void CatShark::OnAttackHitGround() {
    if (isInWater) {
        isAttacking.End();
        StartSwimming();
        return;
    }
    isHazardToTouch = false;
    attackHitGround = true;
    hittable = true;
    AudioManager::PlaySound(hitGroundSound);
}

bool CatShark::TakeDamage(int damage) {
    // A hit can break off the clip that calls OnAttackEnd, so it is called here. Otherwise
    // attackHitGround would go on holding the shark in place.
    if (isAttacking) OnAttackEnd();
    return Base::TakeDamage(damage);
}

// Back into it

void CatShark::OnAttackEnd() {
    canJumpIntoWater = false;
    After(waitToJumpCoroutine, jumpIntoWaterWaitTime, [this] { canJumpIntoWater = true; });
    isAttacking.End();
    attackHitGround = false;
    runToTargetWeight = runAwayWeight;
    // Ranges this wide keep the pond in notice wherever the leap ended; Swim brings back the
    // stored ones.
    noticeRange = forgetRange = 99999;
    Target(waterArea->object);
}

void CatShark::JumpIntoWater() {
    Leap(waterArea->Position());
    hittable = false;
    jumpingIntoWater = true;
    if (anim) anim->SetTrigger("jumpIntoWater");
    AudioManager::PlaySound(attackSound);
}

void CatShark::OnJumpIntoWaterEnd() {
    jumpingIntoWater = false;
    runToTargetWeight = originalRunWeight;
    hittable = true;
    // If the jump fell short, swimming stays false and canJumpIntoWater stays true, so Frame tries
    // again once the shark is in the water.
    if (isInWater) StartSwimming();
}

void CatShark::StartSwimming() {
    Swim();
    if (anim) anim->SetTrigger("swim");
    StartAttackCooling();
    target = player;
    AudioManager::PlaySound(splashSound);
    Splash();
}

// Sets the state of swimming without trigger, sound or splash, so that Disabled can use it as well
// as StartSwimming.
void CatShark::Swim() {
    swimming = true;
    jumpingIntoWater = false;
    object->SetLayer(waterEnemyLayer);
    desiredTarget = player;
    noticeRange = originalNoticeRange;
    forgetRange = originalForgetRange;
    hittable = true;
    isHazardToTouch = true;
}

void CatShark::Disabled() {
    Base::Disabled();
    if (swimming) return;
    // The clip that would have brought it back is lost.
    attackHitGround = canJumpIntoWater = false;
    runToTargetWeight = originalRunWeight;
    target = nullptr;
    Swim();
    // The flags now say that the shark swims, so it must not be left on land.
    if (!isInWater) ResetPosition();
}

void CatShark::TriggerEnter(Ref<Collider> other) {
    // Not Base::TriggerEnter(): its only home is the water.
    if (other == waterArea) isInWater = true;
}

void CatShark::TriggerLeave(Ref<Collider> other) {
    // Nor Base::TriggerLeave().
    if (other == waterArea) isInWater = false;
}

REGISTER_COMPONENT(CatShark,
                   FIELDS(waterArea, attackRange, attackSpeed, runAwayWeight, splashEffect, attackSound, splashSound, hitGroundSound, jumpIntoWaterWaitTime),
                   OPERATIONS(OnAttackHitGround, OnAttackEnd, OnJumpIntoWaterEnd))
