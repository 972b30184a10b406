#pragma once

#include "game/core/Hittable.h"

/// A part of a larger body, such as a boss's hand.
class SubHittable : public Hittable {
    COMPONENT(SubHittable, Hittable)
public:
    Ref<Hittable> parentHittable;

    virtual bool ConsideredNearby() const { return parentHittable->CanBeHit(); }
};
