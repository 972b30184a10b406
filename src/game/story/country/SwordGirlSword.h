#pragma once

#include "game/world/scenery/OrbitTarget.h"

class Animator;

/// The flying sword of SwordGirl. It circles around her, and hangs over the player's head when he comes too near.
class SwordGirlSword : public OrbitTarget {
    COMPONENT(SwordGirlSword, OrbitTarget)
public:
    Ref<Animator> anim;
    bool aggro = false;
    Ref<Object> target;
    /// How far above its target it hangs.
    float targetDistance = 1;
    /// The part of the remaining way to its target that the sword covers in a second.
    float aggroSpeed = 100;

    void SetAggro(bool isAggro);
    /// Whom it threatens, not what it circles around.
    void SetTarget(Ref<Object> aTarget) { target = aTarget; }

    void FirstFrame() override;
    void Frame() override;
};
