#pragma once

#include "engine/core/Component.h"

/// Base of trigger areas in which something changes by how far the player has come from one point to another.
class ChangeByPosition : public Component {
    COMPONENT(ChangeByPosition, Component)
public:
    Vector3 startPosition;
    Vector3 endPosition;
    bool isInArea = false;
    float totalDistance = 0;
    /// That of the two points at which the player came in.
    Vector3 currentStartPoint;

    void FirstFrame() override;
    void Frame() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

protected:
    /// The player has come in: at the start, on his way to the end, or the other way round.
    virtual void Turn(bool towardsEnd) = 0;
    /// Called each frame with the part of the way that lies behind the player: 1 is all of it, and he may be further.
    virtual void Show(float part) = 0;
};
