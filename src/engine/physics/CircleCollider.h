#pragma once

#include "engine/physics/Collider.h"

class CircleCollider : public Collider {
    COMPONENT(CircleCollider, Collider)
public:
    float radius = 0.5f;
};
