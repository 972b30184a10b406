#pragma once

#include "engine/core/Component.h"

/// An area in which something changes by how far the player has come from one point to another.
class ChangeByPosition : public Component {
    COMPONENT(ChangeByPosition, Component)
public:
    Vector3 startPosition;
    Vector3 endPosition;
    bool isInArea = false;
    float totalDistance = 0;
    /// The point where he came in.
    Vector3 currentStartPoint;

    void FirstFrame() override;
    void Frame() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

protected:
    /// He came in at the start and goes to the end, or the other way round.
    virtual void Turn(bool towardsEnd) = 0;
    /// So much of the way lies behind him; 1 is all of it, and he may be further.
    virtual void Show(float part) = 0;
};
