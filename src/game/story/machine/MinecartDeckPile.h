#pragma once

#include "game/world/conditions/DespawnIfPersistentValue.h"

class DisableContainer;
class Hittable;
class ParticleSystem;

/// A pile on the rails. A minecart gets through, and something comes out of it.
class MinecartDeckPile : public DespawnIfPersistentValue {
    COMPONENT(MinecartDeckPile, DespawnIfPersistentValue)
public:
    Ref<ParticleSystem> pileExplodeParticle;
    Ref<Hittable> dialogDeckPile;
    Ref<DisableContainer> enableOnHit;

    void TriggerEnter(Ref<Collider> other) override;
};
