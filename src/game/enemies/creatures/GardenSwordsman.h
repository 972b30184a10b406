#pragma once

#include "game/enemies/behaviour/DirectionalAttackEnemy.h"

class NPCExpressionController;

/// The swordsman of the cubic garden, who lunges at whoever comes near him.
class GardenSwordsman : public DirectionalAttackEnemy {
    COMPONENT(GardenSwordsman, DirectionalAttackEnemy)
public:
    enum class HeadDirection { Down, Side, Back };

    float attackRange = 3;
    /// The force of the lunge.
    float attackMovementForce = 2500;
    // His faces, one for each way he looks; only one of them shows.
    Ref<NPCExpressionController> downHeadController;
    Ref<NPCExpressionController> sideHeadController;
    Ref<NPCExpressionController> backHeadController;
    HeadDirection currentHeadDirection = HeadDirection::Down;
    Vector3 exactAttackTargetDirection;

    void OnLoosePlayer() override { waitForAttack = false; }
    bool PlayerInAttackRange() override;
    void PerformAttack() override;
    bool AttackHit() override;

    void FirstFrame() override;
    void Frame() override;

private:
    void ShowHead();
};
