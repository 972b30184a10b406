#pragma once

#include "game/world/things/Bouncy.h"

class Animator;
class ParticleSystem;

/// A thrown thing that plays an animation and particles at each bounce.
class BouncyWithEffects : public Bouncy {
    COMPONENT(BouncyWithEffects, Bouncy)
public:
    Ref<Animator> anim;
    Ref<ParticleSystem> onBounceParticle;
    bool hasBounced = false;

    void OnBounce() override;

    void Enabled() override;

private:
    void Trigger(const char* name);
};
