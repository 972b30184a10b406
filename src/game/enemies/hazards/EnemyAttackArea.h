#pragma once

#include "game/enemies/hazards/Hazard.h"

class Enemy;
class ParticleSystem;

/// Where an enemy's blow lands: a trigger area that hurts only while the enemy has switched it on.
class EnemyAttackArea : public Hazard {
    COMPONENT(EnemyAttackArea, Hazard)
public:
    bool playerInArea = false;
    bool stompPlayer = false;
    /// The area hits once each time it is switched on, after which the player can be hit by others at once.
    bool bypassPlayerIframes = false;
    /// The first particles below the area: they play when it is switched on.
    Ref<ParticleSystem> particles;
    Ref<Enemy> enemy;
    Ref<HittableNpc> npcInArea;
    /// Off: the area stomps without hurting.
    bool areaEnabled = true;

    /// Warns the player: shows the area's child "Mark", if there is one, until the area is switched on or off.
    void Announce() { ShowMark(true); }
    void EnableAttackArea(bool enable);
    bool IsAttackEnabled() const { return hazardEnabled; }
    bool IsPlayerInArea() const { return playerInArea; }
    void QuickEnableAttackArea() { QuickEnableAttackArea(0.05f); }
    void QuickEnableAttackArea(float time) { Strike(time); }

    void OnEnter2D(Ref<Object> other) override;
    void Hit(Ref<Player> player) override;
    using Hazard::Hit;

    /// Before it is enabled: it may appear right over the player.
    void Created() override { hazardEnabled = false; }
    void FirstFrame() override;
    void Disabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    void ShowMark(bool shows);
    Routine Strike(float time);
};
