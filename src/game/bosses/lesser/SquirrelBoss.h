#pragma once

#include <array>

#include "game/enemies/behaviour/Enemy.h"

/// The huge squirrel that a small one calls when the player has hit a squirrel. It walks up to him and punches.
///
/// Its animation calls FinishIntro, AttackHit, AttackEnd and CheckWin, and says by a hazard of its own where the fist lands.
class SquirrelBoss : public Enemy {
    COMPONENT(SquirrelBoss, Enemy)
public:
    /// The boss begins when it notices the player, without being called.
    bool triggerFightOnNotice = false;
    /// Units a second.
    float walkSpeed = 0.3f;
    Ref<AudioClip> punchSound;
    bool canMove = false;
    bool isAttacking = false;
    /// The boss punches when the player is in this area.
    Ref<Collider> attackArea;
    /// Where that area lies when it looks right, and when it looks left.
    std::array<Vector3, 2> moveTargetPoints;
    /// The charm that the beaten boss leaves behind, if the player never had one.
    Ref<Object> acornCharmPrefab;

    void TriggerBossFight();
    bool PlayerInRange() const;
    void DoPunchAttack();
    void MoveTowardPlayer();
    Vector3 GetClosestAttackAreaPos() const;
    bool IsPlayerToRight() const;
    void FlipHorizontal(bool enable) { object->SetScale({enable ? 1.0f : -1.0f, 1, 1}); }

    void FinishIntro();
    void PunchSound();
    void AttackHit();
    void AttackEnd();
    void CheckWin();

    void Kill() override;
    void OnNoticePlayer() override;
    void OnLoosePlayer() override;
    void Frame() override;
    void Disabled() override;

private:
    /// From the first call on, until the boss gives up.
    bool isInFight = false;
    void GiveUp();
};
