/*
 * Walks an enemy towards its target and lets it strike to one side or all around.
 * DetermineNextAttack picks the close blow or arms waitForAttack, and PhysicsStep starts the armed
 * blow once the player stands in one of the four areas. BeginAttack fixes the direction and starts
 * the clip, whose calls to AttackHit and AttackEnd open the hurting area and give control back to
 * the base's loop. canMove, waitForAttack and forceDirection carry the state between these steps,
 * so whatever cuts a blow short has to reset them.
 */
#include "game/enemies/behaviour/DirectionalAttackEnemy.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/hazards/EnemyAttackArea.h"

void DirectionalAttackEnemy::Disabled() {
    waitToMoveCoroutine.Stop();
    canMove = false;
    // The clip that would have ended these is lost.
    waitForAttack = forceDirection = false;
    Base::Disabled();
}

void DirectionalAttackEnemy::Kill() {
    // While it falls, it neither walks on nor hurts.
    waitToMoveCoroutine.Stop();
    canMove = isHazardToTouch = false;
    attacking.End();
    for (const Ref<EnemyAttackArea>& each : AttackAreas()) each->EnableAttackArea(false);
    Base::Kill();
}

void DirectionalAttackEnemy::ChangePhysicalLayer(int aLayerIndex) {
    Base::ChangePhysicalLayer(aLayerIndex);
    for (const Ref<EnemyAttackArea>& each : AttackAreas()) each->object->SetLayer(aLayerIndex);
}

// Walking

void DirectionalAttackEnemy::FinishIntro() {
    // It may have noticed somebody else in the middle of a blow, which then never ends.
    forceDirection = false;
    if (timeAfterIntroBeforeMoving <= 0) canMove = true;
    else After(waitToMoveCoroutine, timeAfterIntroBeforeMoving, [this] { FinishWaitToMoveAfterIntro(); });
}

void DirectionalAttackEnemy::PhysicsStep() {
    if (canMove && target) {
        // The way is chosen anew only after the interval, while the push below comes with each
        // step. With an interval of 1, a target that changes sides can be followed up to a second
        // late.
        if (Clock::Time() - lastChangeDirectionTime > changeDirectionInterval) {
            lastChangeDirectionTime = Clock::Time();
            walkdirection = DetermineWalkDirection();
        }
        PerformMovement(walkdirection);
    }
    // CanAttack is asked again because the fight can be disabled between the arming and the blow.
    if (waitForAttack && CanAttack() && PlayerInAttackRange()) PerformAttack();
}

void DirectionalAttackEnemy::PerformMovement(Vector2 moveDirection) {
    if (myBody) myBody->AddForce(moveDirection * GetMoveSpeed());
}

Vector3 DirectionalAttackEnemy::CardinalDirection(const Vector3& from, const Vector3& to) {
    const Vector3 way = (to - from).Normalized();
    // From (0, 0) to (3, -2) the x part is larger, which gives (1, 0), to the right. To (2, -2)
    // neither is larger, which gives (0, -1), down. Two equal points give up.
    if (std::abs(way.x) > std::abs(way.y)) return {way.x < 0 ? -1.0f : 1.0f, 0};
    return {0, way.y < 0 ? -1.0f : 1.0f};
}

Vector3 DirectionalAttackEnemy::DirectionToTarget() const { return target ? CardinalDirection(Position(), target->Position()) : walkdirection; }

void DirectionalAttackEnemy::FaceDirection(Vector2 aDirection) {
    if (!anim) return;
    const Vector2 way = aDirection.Normalized();
    anim->SetFloat("xSpeed", way.x);
    anim->SetFloat("ySpeed", way.y);
}

// Striking

ComplexEnemy::Attack DirectionalAttackEnemy::DetermineNextAttack() {
    // Hesitating keeps the loop alive: after the usual pause the choice is made again.
    if (!target) return {this, &Self::Hesitate};
    // With a range of 2, a target at 1.5 is struck at once and one at 2 or more arms the directed
    // blow.
    if (closeAttackArea && Distance(Position(), target->Position()) < closeAttackRange) return {this, &Self::PerformCloseAttack};
    return {this, &Self::ArmAttack};
}

bool DirectionalAttackEnemy::PlayerInAttackRange() {
    for (const Ref<EnemyAttackArea>& each : {downAttackArea, upAttackArea, leftAttackArea, rightAttackArea}) {
        if (each && each->IsPlayerInArea()) return true;
    }
    return false;
}

void DirectionalAttackEnemy::PerformAttack() {
    if (stopMovementDuringAttack && myBody) myBody->velocity = {};
    BeginAttack(GetAttackDirection(), false);
}

void DirectionalAttackEnemy::PerformCloseAttack() {
    // The close blow stops the enemy whatever stopMovementDuringAttack says.
    if (myBody) myBody->velocity = {};
    BeginAttack(DirectionToTarget(), true);
}

void DirectionalAttackEnemy::BeginAttack(const Vector3& direction, bool isClose) {
    // With waitForAttack still set, the next PhysicsStep could start the blow again. Walking
    // resumes in AttackEnd.
    waitForAttack = canMove = false;
    closeAttack = isClose;
    // Keeps ShowMovement from overwriting the direction of the blow with that of the velocity.
    forceDirection = true;
    walkdirection = direction;
    FaceDirection(walkdirection);
    if (anim) anim->SetTrigger(isClose ? "closeAttack" : "attack");
    if (const Ref<EnemyAttackArea> area = AreaOfBlow()) area->Announce();
}

bool DirectionalAttackEnemy::AttackHit() {
    if (attacking) return false;
    Begin(attacking, attackHitboxDuration, [this] {
        // Closes every area, not just the one opened below, since AreaOfBlow may name another by
        // the time this runs.
        for (const Ref<EnemyAttackArea>& each : AttackAreas()) each->EnableAttackArea(false);
    });
    if (const Ref<EnemyAttackArea> area = AreaOfBlow()) area->EnableAttackArea(true);
    if (playAttackSoundOnParent) AudioManager::PlaySound(attackSoundEffect);
    return true;
}

Ref<EnemyAttackArea> DirectionalAttackEnemy::AreaOfBlow() const {
    if (closeAttack) return closeAttackArea;
    // A cardinal direction has one part that isn't zero. Should an override give a slanted one, x
    // decides.
    if (walkdirection.x != 0) return walkdirection.x > 0 ? rightAttackArea : leftAttackArea;
    if (walkdirection.y != 0) return walkdirection.y > 0 ? upAttackArea : downAttackArea;
    return nullptr;
}

std::vector<Ref<EnemyAttackArea>> DirectionalAttackEnemy::AttackAreas() const {
    std::vector<Ref<EnemyAttackArea>> areas{upAttackArea, leftAttackArea, rightAttackArea, downAttackArea, closeAttackArea};
    // Unset areas are dropped, so callers can use each entry without a check.
    std::erase(areas, nullptr);
    return areas;
}

void DirectionalAttackEnemy::AttackEnd() {
    // Starts the pause before the next attack; without it the loop would stand still after this
    // blow.
    SignalAttackEnd();
    forceDirection = false;
    canMove = true;
}

void DirectionalAttackEnemyAnimationTrigger::StartFightMsuic() {
    if (const Ref<ComplexEnemy> fighter = GetEnemy().As<ComplexEnemy>()) fighter->StartFightMusic();
}

REGISTER_COMPONENT(DirectionalAttackEnemy,
                   FIELDS(moveSpeed, changeDirectionInterval, closeAttackRange, attackHitboxDuration, timeAfterIntroBeforeMoving, stopMovementDuringAttack,
                          upAttackArea, leftAttackArea, rightAttackArea, downAttackArea, closeAttackArea, attackSoundEffect, playAttackSoundOnParent),
                   OPERATIONS(FinishIntro, AttackHit, AttackEnd))
REGISTER_COMPONENT(DirectionalAttackEnemyAnimationTrigger, OPERATIONS(StartFightMsuic))
