#pragma once

#include "game/world/conditions/DespawnIfPersistentValue.h"

class DisableContainer;
class Hittable;
class ParticleSystem;

/// A pile of scrap on the rails of the machine cave. A minecart smashes it, and a tape comes out.
class MinecartDeckPile : public DespawnIfPersistentValue {
    COMPONENT(MinecartDeckPile, DespawnIfPersistentValue)
public:
    Ref<ParticleSystem> pileExplodeParticle;
    Ref<Hittable> dialogDeckPile;
    Ref<DisableContainer> enableOnHit;

    void TriggerEnter(Ref<Collider> other) override;
};
