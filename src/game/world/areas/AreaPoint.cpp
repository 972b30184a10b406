/*
 * Walks through all AreaPoints once. The first whose area bounds hold the place wins at once;
 * otherwise the shortest distance decides.
 */
#include "game/world/areas/AreaPoint.h"

#include <limits>

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"

Vector3 AreaPoint::GetAreaPoint(const Vector3& position) {
    Vector3 nearest;
    float shortest = std::numeric_limits<float>::infinity();
    for (const Ref<AreaPoint>& each : Object::FindAll<AreaPoint>(true)) {
        const Ref<Collider> area = each->Area();
        // A point without a trigger area is left out, even as the nearest.
        if (!area) continue;
        if (area->Bounds().Contains(position)) return each->Position();
        const float distance = Distance(each->Position(), position);
        if (distance >= shortest) continue;
        shortest = distance;
        nearest = each->Position();
    }
    return nearest;
}

Ref<Collider> AreaPoint::Area() const {
    // The area may sit on the object itself or on any parent; solid colliders are passed over.
    for (Ref<Object> each = object; each; each = each->Parent()) {
        for (const Ref<Collider>& collider : each->GetAll<Collider>()) {
            if (collider->isTrigger) return collider;
        }
    }
    return nullptr;
}

REGISTER_COMPONENT(AreaPoint)
