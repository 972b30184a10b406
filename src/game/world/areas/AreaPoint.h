#pragma once

#include "engine/core/Component.h"

/// Marks a place that the player can reach, inside a trigger area. Where Riviz is lost in the nightmare woods, her slingshot lies at the point of that area.
class AreaPoint : public Component {
    COMPONENT(AreaPoint, Component)
public:
    /// The point whose area holds `position`, or else the nearest point; 0, 0 when there is none.
    static Vector3 GetAreaPoint(const Vector3& position);

private:
    Ref<Collider> Area() const;
};
