#pragma once

#include "game/core/entities/DynamicEntity.h"

class HittableNpc;
class Player;

/// Hurts the player and his companions on contact: spikes, a swing, a shot. Enemies don't mind it.
class Hazard : public DynamicEntity {
    COMPONENT(Hazard, DynamicEntity)
public:
    /// Whether the hazard is to be feared. Those that can be switched off look at this before they hit.
    bool hazardEnabled = true;
    int damage = 1;
    /// What the player is told killed him; empty: the object's name.
    std::string sourceName;
    float attackKnockBackForce = 0;
    Ref<Collider> collider;

    bool IsHazardEnabled() const { return hazardEnabled; }
    void SetSourceName(const std::string& aSourceName) { sourceName = aSourceName; }

    virtual void OnEnter2D(Ref<Object> other);
    virtual void Hit(Ref<Player> player);
    virtual void Hit(Ref<HittableNpc> npc);
    virtual std::string GetHazardName() const;

    void Enabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void ContactBegin(Ref<Collider> other) override;
};
