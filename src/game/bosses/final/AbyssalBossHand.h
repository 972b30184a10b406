#pragma once

#include "engine/core/Component.h"

class AbyssalBoss;
class Animator;
class EnemyAttackArea;
class PlayerAreaCheck;
class SubHittable;

/// One of the final boss's hands. When the player hits it, the boss remembers it: it will be the next to smash.
class AbyssalBossHand : public Component {
    COMPONENT(AbyssalBossHand, Component)
public:
    Ref<AbyssalBoss> abyssalBoss;
    Ref<SubHittable> subHittable;
    /// The foot of the leg that ends in this hand: the boss moves it to move the hand.
    Ref<Object> leg;
    Ref<EnemyAttackArea> attackArea;
    Ref<Animator> animator;
    Ref<Collider> collider;
    /// The area that the hand can reach. It smashes only while the player is there.
    Ref<PlayerAreaCheck> smashableArea;

    /// Whether the hand has all that a smash needs.
    bool CorrectlyWired() const { return leg && attackArea && animator && collider && smashableArea; }

    void FirstFrame() override;

private:
    void OnHit(Ref<SubHittable>);
};
