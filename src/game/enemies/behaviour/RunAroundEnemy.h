#pragma once

#include "game/core/entities/Direction.h"
#include "game/enemies/behaviour/OneAttackEnemy.h"

/// Base of enemies that run about while they have a target. Every few seconds such an enemy picks another way: towards the
/// target or away from it, with some chance in it, or back home when it has strayed too far.
class RunAroundEnemy : public OneAttackEnemy {
    COMPONENT(RunAroundEnemy, OneAttackEnemy)
public:
    using Direction = ::Direction;

    float runSpeed = 5;
    static constexpr float RUN_SPEED_SCALE = 50;
    /// Seconds.
    float runDirectionChangeFrequency = 5;
    /// How much the enemy wants to be where its target is; below 0 it runs away.
    float runToTargetWeight = 0;
    /// The enemy hurries back before it loses sight of its target.
    bool stayWithinNoticeRange = true;
    /// The main sprite looks to the left.
    bool autoFlipXSprite = true;
    /// The enemy attacks, and doesn't run meanwhile.
    TimedState isAttacking;
    Vector3 runDirection;
    /// The enemy's home, a trigger area.
    Ref<Collider> naturalArea;
    float outsideBoundsTargetWeight = 1;
    bool outsideBounds = false;
    Routine pickRunDirectionCoroutine;

    /// Turns the animator to a point, in one of four directions.
    void FacePoint(const Vector3& aPoint);
    void FaceDirection(Direction aDirection);
    static Direction GetDirectionFromAngle(float angle) { return DirectionAt(angle); }

    virtual bool CanRunAround() { return !isAttacking && target; }
    /// Where the enemy wants to run to; zero when it has no idea.
    virtual Vector3 GetCurrentTarget();

    void Enabled() override;
    void Frame() override;
    void Disabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    Routine PickRunDirections();
    void PickRunDirection();
};
