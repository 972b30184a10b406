#pragma once

#include "game/enemies/behaviour/Enemy.h"

/// An enemy that lives in the dark of the caves: it creeps up to the player, shrinks from the light of his lantern, and lunges when it is close.
///
/// A lunge shows it over the darkness. The best lantern takes the terror out of it.
class DarknessStalker : public Enemy {
    COMPONENT(DarknessStalker, Enemy)
public:
    // Forces.
    float moveTowardsSpeed = 1;
    float moveAwaySpeed = 4;
    float attackSpeed = 3;
    float attackRange = 2;
    /// Seconds that a lunge takes. For as long again the stalker can still be seen.
    float attackTime = 2;
    /// How far the player's light reaches now.
    float lanternRange = 0;
    TimedState isAttacking;
    /// The faster the stalker moves, the faster its animation, by this factor.
    float animSpeedFactor = 1;
    Ref<Animator> animator;
    Ref<SpriteRenderer> darknessSprite;
    bool canPartnerAttack = true;
    /// Companions leave the stalker alone once the lantern is good enough.
    bool checkCanPartnerAttack = true;

    void EndAttack() { isAttacking.End(); }

    bool PartnerTargetable() override;
    void Enabled() override;
    void PhysicsStep() override;

private:
    void CheckLantern();
    void Move();
    void Lunge();
    Ref<SpriteRenderer> GetDarknessSprite();
    TimedState isSeen;
};
