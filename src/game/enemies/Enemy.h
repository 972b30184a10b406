#pragma once

#include "game/core/Hittable.h"

/// Base of every enemy and boss part.
class Enemy : public Hittable {
    COMPONENT(Enemy, Hittable)
public:
    /// Whether it may hunt at all.
    bool aggro = true;
    /// Whom it hunts now; nobody until it has noticed someone.
    Ref<Object> target;

    bool IsNoticedTarget() const { return static_cast<bool>(target); }
    virtual bool ConsideredNearby() const { return aggro; }
};
