/*
 * Runs a fight as a loop of walking and punching, with canMove as its gate. TriggerBossFight
 * prepares the reach and starts the intro; FinishIntro opens the gate, DoPunchAttack shuts it and
 * AttackEnd opens it again, so no second punch starts during one. GiveUp resets the flags so that
 * the fight can begin anew.
 */
#include "game/bosses/lesser/SquirrelBoss.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"

void SquirrelBoss::TriggerBossFight() {
    // Both another squirrel's call and the player's coming near lead here: the fight begins once.
    if (std::exchange(isInFight, true)) return;
    // From now on noticing the player is enough, so after GiveUp the fight starts again without a
    // call.
    triggerFightOnNotice = true;
    attackArea = object->Child("AttackArea")->Get<Collider>();
    const Vector3 reach = attackArea->object->LocalPosition();
    // The same reach on both sides: an area at x 1 gives 1 and -1.
    moveTargetPoints = {reach, Vector3(-reach.x, reach.y, reach.z)};
    anim = Get<Animator>();
    anim->SetTrigger("intro");
}

void SquirrelBoss::FinishIntro() {
    canMove = true;
    target = player;
}

void SquirrelBoss::OnNoticePlayer() {
    Base::OnNoticePlayer();
    if (triggerFightOnNotice) TriggerBossFight();
}

void SquirrelBoss::Frame() {
    Base::Frame();
    if (!canMove) return;
    MoveTowardPlayer();
    if (PlayerInRange()) DoPunchAttack();
}

// ---- Walking. ----

void SquirrelBoss::MoveTowardPlayer() {
    if (!target) return;
    const Vector3 fist = GetClosestAttackAreaPos();
    // The fist is led to the player, and the body moves by the same step. With the fist 1 to the
    // right of a squirrel at x 0 and the player at 5, the squirrel comes no farther than 4.
    SetPosition(Position() + MoveTowards(fist, target->Position(), walkSpeed * Clock::FrameTime()) - fist);
    FlipHorizontal(IsPlayerToRight());
}

Vector3 SquirrelBoss::GetClosestAttackAreaPos() const {
    const Vector3 right = Position() + moveTargetPoints[0], left = Position() + moveTargetPoints[1];
    return Distance(left, target->Position()) < Distance(right, target->Position()) ? left : right;
}

bool SquirrelBoss::IsPlayerToRight() const { return target->Position().x > Position().x; }

// ---- Punching. ----

bool SquirrelBoss::PlayerInRange() const { return target && attackArea && attackArea->Bounds().Contains(target->Position()); }

void SquirrelBoss::DoPunchAttack() {
    canMove = false;
    isAttacking = true;
    anim->SetTrigger("attack");
}

void SquirrelBoss::PunchSound() { AudioManager::PlaySound(punchSound); }

void SquirrelBoss::AttackHit() {
    SceneCamera::ShakeScreen(1, 0.5f);
    PunchSound();
}

void SquirrelBoss::AttackEnd() {
    canMove = true;
    isAttacking = false;
}

void SquirrelBoss::CheckWin() {
    // A missing player counts as beaten.
    if (!ScenePlayer::player || ScenePlayer::player->health <= 0) anim->SetBool("win", true);
}

// ---- The end. ----

void SquirrelBoss::GiveUp() {
    canMove = isAttacking = isInFight = false;
    // TriggerBossFight looks anim up, so it may be unset if no fight has begun.
    if (anim) anim->SetTrigger("reset");
}

void SquirrelBoss::OnLoosePlayer() { GiveUp(); }

void SquirrelBoss::Disabled() {
    // Without Base::Disabled(): it stays where it gave up.
    GiveUp();
    // MoveTowardPlayer and PlayerInRange do nothing without a target; FinishIntro sets it again.
    target = nullptr;
}

void SquirrelBoss::Kill() {
    // The charm is put beside the squirrel, not under it, and only if the save has none yet.
    if (acornCharmPrefab && !SaveManager::HasGottenSquirrelCharm()) Instantiate(acornCharmPrefab, Position(), {}, object->Parent());
    AchievementController::UnlockAchievement(AchievementController::DefeatBuffSquirrel);
    Base::Kill();
}

REGISTER_COMPONENT(SquirrelBoss, FIELDS(triggerFightOnNotice, walkSpeed, punchSound, acornCharmPrefab),
                   OPERATIONS(TriggerBossFight, FinishIntro, PunchSound, AttackHit, AttackEnd, CheckWin))
