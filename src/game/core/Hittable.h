#pragma once

#include "game/core/DynamicEntity.h"

/// Whatever a slash, a shot or an enemy can hurt.
class Hittable : public DynamicEntity {
    COMPONENT(Hittable, DynamicEntity)
public:
    int health = 3;
    bool hittable = true;
    bool isBlinking = false;
    Event<> destroyedEvent;

    bool CanBeHit() const { return !isBlinking && hittable; }
    void OnHittableDestroy(const Listener<>& action) { destroyedEvent.Add(action); }
};
