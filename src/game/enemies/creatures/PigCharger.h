#pragma once

#include "game/enemies/behaviour/OneAttackEnemy.h"

class AudioSource;

/// A boar: it chooses its way, paws the ground, and charges until it crashes into something. Other enemies in its way are hurt.
class PigCharger : public OneAttackEnemy {
    COMPONENT(PigCharger, OneAttackEnemy)
public:
    /// The force of each physics step.
    float chargeSpeed = 10;
    /// From the pawing to the crash.
    TimedState isAttacking;
    /// The charge itself, in which the boar hurts by touch.
    TimedState isCharging;
    Vector3 chargeDirection;
    bool hasCharged = false;
    /// Plays the charge; on the same object.
    Ref<AudioSource> chargeSoundSource;
    Ref<AudioClip> noticeSound;
    Ref<AudioClip> chargeSound;
    Ref<AudioClip> collideSound;

    bool CanAttack() override { return Base::CanAttack() && !isCharging && !isAttacking; }
    void BeginAttack() override;
    void DoAttack() override;
    void FirstFrame() override;
    void PhysicsStep() override;
    void ContactBegin(Ref<Collider> other) override;
    void ContactStay(Ref<Collider> other) override;
    void AuthoringDefaults() override;

private:
    void Crash();
    float chargeStart = 0;
};
