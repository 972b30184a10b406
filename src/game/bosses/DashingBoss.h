#pragma once

#include "game/enemies/behaviour/MultiPhaseEnemy.h"

class CircleCollider;

/// Dashes about in its area, never too near to the player. How it gets from one place to the next is its own affair.
class DashingBoss : public MultiPhaseEnemy {
    COMPONENT(DashingBoss, MultiPhaseEnemy)
public:
    Ref<CircleCollider> bossArea;
    /// From the player, if that fits into the area.
    float randomDashMinDistance = 4;
    /// Seconds before each of several dashes.
    float multiDashWaitInterval = 0.2f;
    Ref<AudioClip> dashSound;
    /// When it has arrived.
    Listener<> postDashAction;
    /// Several dashes, one after the other, or whatever else takes it a while.
    Routine currentCoroutine;

    Routine DashToMultipleEdges(int numberOfDashes, Listener<> endAction);
    void StartDashToMultipleEdges(int numberOfDashes, const Listener<>& endAction);
    /// There has to be an area.
    virtual void DashToRandomPoint(const Listener<>& endAction);
    virtual void StartDashToPoint(const Vector3& point, const Listener<>& endAction) = 0;

    void FirstFrame() override;

protected:
    Vector3 AreaCenter() const;
    /// Far enough from the player, and in his sight.
    virtual bool IsGoodPoint(const Vector3& point) const;
};
