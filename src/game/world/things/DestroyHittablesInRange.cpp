/*
 * Goes through the colliders in a circle round the object, kills the plain Hittables among them
 * and, with destroyAfter, removes itself.
 */
#include "game/world/things/DestroyHittablesInRange.h"

#include "engine/data/Register.h"
#include "engine/physics/Physics.h"
#include "game/core/entities/Hittable.h"

void DestroyHittablesInRange::FirstFrame() {
    if (onStart) DestroyHittables();
}

void DestroyHittablesInRange::DestroyHittables() {
    for (const Ref<Collider>& collider : Physics::OverlapCircle(Position(), range)) {
        const Ref<Hittable> found = collider ? collider->Get<Hittable>() : nullptr;
        // The type has to be Hittable itself: a derived class such as Crate fails the comparison.
        if (found && &found->Type() == &Hittable::classType && found->object != object) found->Kill();
    }
    if (destroyAfter) Destroy();
}

REGISTER_COMPONENT(DestroyHittablesInRange, FIELDS(onStart, range, destroyAfter), OPERATIONS(DestroyHittables))
