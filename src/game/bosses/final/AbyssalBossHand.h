#pragma once

#include "engine/core/Component.h"

class AbyssalBoss;
class Animator;
class EnemyAttackArea;
class PlayerAreaCheck;
class SubHittable;

/// One of the last boss's hands. Who hits it is remembered: it will be the next to smash.
class AbyssalBossHand : public Component {
    COMPONENT(AbyssalBossHand, Component)
public:
    Ref<AbyssalBoss> abyssalBoss;
    Ref<SubHittable> subHittable;
    /// What its leg follows.
    Ref<Object> leg;
    Ref<EnemyAttackArea> attackArea;
    Ref<Animator> animator;
    Ref<Collider> collider;
    /// As far as it reaches.
    Ref<PlayerAreaCheck> smashableArea;

    /// Whether it has all that a smash needs.
    bool CorrectlyWired() const { return leg && attackArea && animator && collider && smashableArea; }

    void FirstFrame() override;

private:
    void OnHit(Ref<SubHittable>);
};
