/*
 * An attack has two halves. Frame begins it once there is a target and no cooldown, sets the
 * animator's trigger and starts the cooldown; the blow lands later, when the clip calls
 * TriggerAttack on the child, which passes it to DoAttack. So the cooldown includes the wind-up.
 */
#include "game/enemies/behaviour/OneAttackEnemy.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "game/core/scene/SceneEvents.h"

void OneAttackEnemy::Frame() {
    Base::Frame();
    // Nothing begins while time stands still: some are pushed in each frame until the blow.
    if (!target || Clock::FrameTime() <= 0 || !CanAttack()) return;
    BeginAttack();
    if (anim) anim->SetTrigger("attack");
    RestartAttackCooling();
}

void OneAttackEnemy::OnNoticePlayer() {
    if (!attackImmediately) RestartAttackCooling();
}

void OneAttackEnemy::RestartAttackCooling() {
    // With manualAttackCooldown set, neither a notice nor an attack starts the wait. Unless
    // someone else does, CanAttack stays true and Frame begins an attack each frame.
    if (!manualAttackCooldown) StartAttackCooling();
}

void OneAttackEnemy::StartAttackCooling() {
    SetAttackCooling(true);
    Begin(waitForNextAttack, attackCooldownInterval, [this] { SetAttackCooling(false); });
}

void OneAttackEnemy::DoAttack() {
    SceneEvents::enemyAttackEvent.Raise();
    attackEvent.Raise();
}

void OneAttackEnemy::Disabled() {
    Base::Disabled();
    // Also when a clip or a subclass has set it.
    attackCooling = false;
}

void OneAttackEnemyAnimationTrigger::FirstFrame() { parentCode = object->GetAbove<OneAttackEnemy>(); }

void OneAttackEnemyAnimationTrigger::TriggerAttack() {
    if (parentCode) parentCode->DoAttack();
}

REGISTER_COMPONENT(OneAttackEnemy, FIELDS(attackCooldownInterval, attackImmediately, manualAttackCooldown, attackEvent), OPERATIONS(StartAttackCooling))
REGISTER_COMPONENT(OneAttackEnemyAnimationTrigger, OPERATIONS(TriggerAttack))
