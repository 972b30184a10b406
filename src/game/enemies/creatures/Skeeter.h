#pragma once

#include "game/enemies/behaviour/OneAttackEnemy.h"

/// An enemy that rolls to where its target will be, and rests where it comes to a stop.
class Skeeter : public OneAttackEnemy {
    COMPONENT(Skeeter, OneAttackEnemy)
public:
    /// The force of a roll. The skeeter aims as if a fifteenth of that were its speed.
    float moveSpeed = 1;
    /// How far chance turns the aim; 0 aims straight.
    float moveRandomness = 0;
    /// Slower than this the skeeter has stopped.
    float stopThreshold = 0.5f;
    float stopLinearDrag = 1.5f;
    /// The body's drag while it rolls.
    float rollLinearDrag = 0.5f;
    /// The skeeter rolls, and hurts by touch.
    TimedState isMoving;
    /// A roll isn't over before it has begun.
    bool canStopRoll = false;
    Vector3 moveDirection;
    Routine canStopRollCoroutine;
    Ref<AudioClip> rollSound;
    bool pickRandomStartDirection = false;
    /// The skeeter rolls without a warning.
    bool noAttackTelegraph = false;

    Vector3 PickMoveDirection();

    bool CanAttack() override { return Base::CanAttack() && !isMoving; }
    void BeginAttack() override;
    void DoAttack() override;
    void FirstFrame() override;
    void Frame() override;

private:
    void StopRoll();
};
