#pragma once

#include "game/enemies/behaviour/RunAroundEnemy.h"

/// The cat shark swims in a pond and leaps at the player when he comes near the edge. Where it lands on the ground it lies
/// for a moment, and can be hit, before it makes its way back into the water.
///
/// The clip of the leap calls OnAttackHitGround where it comes down and OnAttackEnd when it is on its feet; that of the leap
/// back calls OnJumpIntoWaterEnd.
class CatShark : public RunAroundEnemy {
    COMPONENT(CatShark, RunAroundEnemy)
public:
    Ref<Collider> waterArea;
    float attackRange = 3;
    /// The force of every leap.
    float attackSpeed = 300;
    /// How straight the shark runs back to the water.
    float runAwayWeight = 0.1f;
    Ref<Object> splashEffect;
    Ref<AudioClip> attackSound;
    Ref<AudioClip> splashSound;
    Ref<AudioClip> hitGroundSound;
    float originalRunWeight = 0;
    bool swimming = true;
    bool jumpingIntoWater = false;
    /// The shark lies where it came down on the ground.
    bool attackHitGround = false;
    Vector3 previosPos;
    float jumpIntoWaterWaitTime = 1;
    bool canJumpIntoWater = false;
    float originalNoticeRange = 0;
    float originalForgetRange = 0;
    bool isInWater = false;
    int waterEnemyLayer = 0;
    int enemyLayer = 0;

    void OnAttackHitGround();
    void OnAttackEnd();
    void OnJumpIntoWaterEnd();
    void Target(Ref<Object> aTransform) { desiredTarget = target = aTransform; }
    bool IsInWaterArea() const { return isInWater; }
    void JumpIntoWater();
    void StartSwimming();

    bool TakeDamage(int damage) override;
    bool CanAttack() override;
    void BeginAttack() override;
    bool CanRunAround() override { return Base::CanRunAround() && !jumpingIntoWater; }
    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
    void AuthoringDefaults() override;

private:
    void Leap(const Vector3& point);
    void Splash();
    void Swim();
    Routine waitToJumpCoroutine;
};
