#pragma once

#include "game/core/entities/Hittable.h"

/// A prop that only reacts to hits: it wobbles, sounds, and may push the player back. It never breaks.
class HitEffect : public Hittable {
    COMPONENT(HitEffect, Hittable)
public:
    float knockBackPlayer = 0;

    bool TakeDamage(int damage) override;
};
