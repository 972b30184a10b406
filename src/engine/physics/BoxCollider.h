#pragma once

#include "engine/physics/Collider.h"

class BoxCollider : public Collider {
    COMPONENT(BoxCollider, Collider)
public:
    Vector2 size{1, 1};

protected:
    void Cover(Shape& shape, const Matrix& pose) const override;
    uint64_t FormNumber() const override;
};
