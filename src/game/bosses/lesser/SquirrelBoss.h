#pragma once

#include <array>

#include "game/enemies/behaviour/Enemy.h"

/// The large one that small squirrels call when somebody has hit them. It walks up to him and punches.
///
/// Its animation calls FinishIntro, AttackHit, AttackEnd and CheckWin, and says by a hazard of its own where the fist lands.
class SquirrelBoss : public Enemy {
    COMPONENT(SquirrelBoss, Enemy)
public:
    /// It needs nobody to call it.
    bool triggerFightOnNotice = false;
    /// Units a second.
    float walkSpeed = 0.3f;
    Ref<AudioClip> punchSound;
    bool canMove = false;
    bool isAttacking = false;
    /// Who is in there is punched.
    Ref<Collider> attackArea;
    /// Where that area lies when it looks right, and when it looks left.
    std::array<Vector3, 2> moveTargetPoints;
    /// Left behind for whoever has none yet.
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
    /// From the first call on, until it gives up.
    bool isInFight = false;
    void GiveUp();
};
