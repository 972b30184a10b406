#pragma once

#include "game/enemies/behaviour/RunAroundEnemy.h"

/// A duck that can neither hurt nor be hit until it swoops at the player.
class EvilDuck : public RunAroundEnemy {
    COMPONENT(EvilDuck, RunAroundEnemy)
public:
    /// Units a frame; below 0 the duck swoops at its target instead of away from it.
    float swoopSpeed = 1;
    Vector3 swoopDirection;

    // For the attack's clip.
    void Swoop(float seconds) { Begin(isAttacking, seconds); }
    void AttackOver();
    void Face(const Vector3& position) { FaceRight(position.x > Position().x); }

    void BeginAttack() override;
    void Frame() override;
    void AuthoringDefaults() override;

private:
    void FaceRight(bool right) { object->SetScale({right ? -1.0f : 1.0f, 1, 1}); }
    TimedState isDangerous;
};
