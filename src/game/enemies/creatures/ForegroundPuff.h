#pragma once

#include "game/enemies/behaviour/Enemy.h"

/// A soft creature that hangs before everything else in the picture. When the player hits one, all around it flinch.
class ForegroundPuff : public Enemy {
    COMPONENT(ForegroundPuff, Enemy)
public:
    float shockRange = 8;

    void SetShock();

    bool TakeDamage(int damage) override;
    void OnDealDamage() override;
    void FirstFrame() override;
    void Disabled() override;

private:
    Ref<Animator> GetOwnAnimator();
};

/// Lets each puff hang at a height of its own; what hangs higher seems nearer when the camera moves.
class ForegroundPuffBodyHeight : public Component {
    COMPONENT(ForegroundPuffBodyHeight, Component)
public:
    float yMin = 1;
    float yMax = 1.1f;
    float parallaxMin = 0.93f;
    float parallaxMax = 0.97f;

    void FirstFrame() override;
};
