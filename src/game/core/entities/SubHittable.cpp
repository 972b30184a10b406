/*
 * Passes a hit on to the parent, whose answer becomes the result.
 */
#include "game/core/entities/SubHittable.h"

#include "engine/data/Register.h"

void SubHittable::FirstFrame() {
    Base::FirstFrame();
    if (!parentHittable) hittable = true;
}

bool SubHittable::TakeDamage(int damage) {
    if (!CanBeHit() || !parentHittable) return false;
    // Raised before the parent decides, so listeners also hear of hits it refuses.
    onHitEvent.Raise(this);
    return parentHittable->TakeDamage(damage);
}

REGISTER_COMPONENT(SubHittable, FIELDS(parentHittable, onHitEvent))
