#pragma once

#include "game/world/scenery/OrbitTarget.h"

class Animator;

/// Circles around her, and hangs over the head of whoever comes too near.
class SwordGirlSword : public OrbitTarget {
    COMPONENT(SwordGirlSword, OrbitTarget)
public:
    Ref<Animator> anim;
    bool aggro = false;
    Ref<Object> target;
    /// Above him.
    float targetDistance = 1;
    /// The part of the way that it covers in a second.
    float aggroSpeed = 100;

    void SetAggro(bool isAggro);
    /// Whom it threatens, not what it circles around.
    void SetTarget(Ref<Object> aTarget) { target = aTarget; }

    void FirstFrame() override;
    void Frame() override;
};
