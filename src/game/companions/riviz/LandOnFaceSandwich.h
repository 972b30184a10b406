#pragma once

#include "engine/core/Component.h"

class Animator;
class ExploreFreindFirstBridgeEncounter;
class ParticleSystem;

/// A sandwich that Riviz throws on the bridge. It may land on the player's face, where it stays for a while.
class LandOnFaceSandwich : public Component {
    COMPONENT(LandOnFaceSandwich, Component)
public:
    Ref<Animator> anim;
    Ref<ParticleSystem> particle;
    /// Who threw it.
    Ref<ExploreFreindFirstBridgeEncounter> encounter;

    void SetEncounter(Ref<ExploreFreindFirstBridgeEncounter> thrower);
    void OnBounce();
    void OnBounceEnd();
    void Created() override;

private:
    Routine StickToFace();
    /// It lands once.
    bool hasLanded = false;
};
