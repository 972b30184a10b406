#pragma once

#include "game/enemies/behaviour/MultiPhaseEnemy.h"

class CircleCollider;

/// Base of Id and of the library's eye, which dash about in their area, never too near to the player, each in its own way.
class DashingBoss : public MultiPhaseEnemy {
    COMPONENT(DashingBoss, MultiPhaseEnemy)
public:
    Ref<CircleCollider> bossArea;
    /// Distance that a dash keeps from the player, if that fits into the area.
    float randomDashMinDistance = 4;
    /// Seconds before each of several dashes.
    float multiDashWaitInterval = 0.2f;
    Ref<AudioClip> dashSound;
    /// Called when the boss has arrived.
    Listener<> postDashAction;
    /// Several dashes, one after the other, or whatever else takes the boss a while.
    Routine currentCoroutine;

    Routine DashToMultipleEdges(int numberOfDashes, Listener<> endAction);
    void StartDashToMultipleEdges(int numberOfDashes, const Listener<>& endAction);
    /// Dashes to a good point of the area, which has to be there.
    virtual void DashToRandomPoint(const Listener<>& endAction);
    virtual void StartDashToPoint(const Vector3& point, const Listener<>& endAction) = 0;

    void FirstFrame() override;

protected:
    Vector3 AreaCenter() const;
    /// Whether a point is far enough from the player, and in his sight.
    virtual bool IsGoodPoint(const Vector3& point) const;
};
