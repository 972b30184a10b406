#pragma once

#include "engine/core/Component.h"

/// A good place in the trigger area that it stands in, for scenes that may happen anywhere.
class AreaPoint : public Component {
    COMPONENT(AreaPoint, Component)
public:
    /// The one of the area around the position, or the nearest; 0, 0 when there is none.
    static Vector3 GetAreaPoint(const Vector3& position);

private:
    Ref<Collider> Area() const;
};
