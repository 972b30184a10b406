#pragma once

#include "game/core/entities/Hittable.h"

/// A part of a larger body, such as a boss's hand: whoever hits it hits the body.
class SubHittable : public Hittable {
    COMPONENT(SubHittable, Hittable)
public:
    Ref<Hittable> parentHittable;
    Event<Ref<SubHittable>> onHitEvent;

    void OnSubHittableHit(const Listener<Ref<SubHittable>>& action) { onHitEvent.Add(action); }
    bool TakeDamage(int damage) override;
    /// Whether this part counts as an enemy close by.
    virtual bool ConsideredNearby() const { return parentHittable && parentHittable->CanBeHit(); }
    void FirstFrame() override;
};
