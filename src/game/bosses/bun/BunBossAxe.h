#pragma once

#include <vector>

#include "engine/graphics/SortingLayer.h"
#include "game/bosses/bun/BunAxe.h"

class AudioClip;
class AudioSource;
class Body;
class BoxCollider;
class BunBoss;
class CircleCollider;
class DirectionalIndicator;
class EnemyAttackArea;
class Hazard;
class ParticleSystem;
class SpriteRenderer;

/// Rodazu's axe in her boss fight: it comes down on the player, spins through the arena, and follows her swings.
///
/// Its clips call it at the moments of a blow.
class BunBossAxe : public BunAxe {
    COMPONENT(BunBossAxe, BunAxe)
public:
    enum class AxeState { Idle, BounceAttack, SlamAttack, SlashAttack, InGround };

    Ref<BunBoss> bunBoss;
    /// The place beside Rodazu where the axe floats between attacks.
    Ref<Object> axeFollowPoint;
    /// Points at the axe while it spins out of sight.
    Ref<DirectionalIndicator> offscreenIndicator;
    int bounceDamage = 1;
    float bounceAttackSpeed = 10;
    float bounceColliderRadius = 2;
    /// Seconds until the spinning axe hurts.
    float bounceAttackWarmup = 1;
    /// Seconds from Rodazu's snap to the start of the attack.
    float snapTime = 0.1f;
    /// Whether the axe hurts Rodazu as well if she rolls into it now.
    bool canDealDamageToBun = false;
    bool bunDefeated = false;
    AxeState axeState = AxeState::Idle;
    Routine currentCoroutine;
    bool isAttacking = false;
    std::vector<Vector3> bounceDirections{{1, 1}, {1, -1}, {-1, -1}, {1, -1}};
    /// The area in which the axe spins about: it bounces off the edges.
    Ref<BoxCollider> bounceAttackArea;
    Vector3 currentBounceDirection;
    float originalColliderRadius = 1;
    bool trackToPlayer = false;
    float followPlayerSpeed = 55;
    Ref<EnemyAttackArea> slamArea;
    Ref<Object> slamImpactEffectPrefab;
    /// Holds what a slam leaves behind.
    Ref<Object> leaveBehindContainer;
    Ref<SpriteRenderer> mainSpriteRenderer;
    /// All particles below the axe: they come out while it spins or swings.
    std::vector<Ref<ParticleSystem>> trails;
    float slashAttackSpeed = 50;
    float slashAttackSmooth = 0.1f;
    Ref<AudioClip> axeSlamSound;
    /// The whirr of the spinning axe; it loops.
    Ref<AudioSource> spinAttackAudioSource;

    // Each returns whether the attack begins: there is one at a time, and none after Rodazu's defeat.
    bool DoSlamAttack(bool fast);
    bool DoBounceAttack(float time);
    bool DoSlashAttack();
    void StopFight();
    void BunDefeated();
    /// For the flash in which the axe hits Rodazu: it spins on the spot, black before the light.
    void PhaseOneFlashMode(bool enable);
    bool CanDealBunDamage() const { return canDealDamageToBun; }
    AxeState GetState() const { return axeState; }

    // For its animation.
    void SlamAttackHit();
    void StopTrackingPlayer() { trackToPlayer = false; }
    void ReturnToIdleState();
    void SignalAttackEnd();
    void SlashAttackEnd();
    void EmbedInGround();

    bool IsHovering() override { return Base::IsHovering() && axeState == AxeState::Idle; }
    void FirstFrame() override;
    void Frame() override;
    void PhysicsStep() override;
    void Disabled() override;

private:
    SortingLayer currentSpriteLayer;

    bool BeginAttack();
    Routine Slam(bool fast);
    Routine Bounce(float time);
    void StayInsideAxeArea();
    void EndSpinAttack();
    void EnableTrail(bool enable);
    void SetColliderState();
    void Move();
};

/// Tells Rodazu when her axe touches her.
class BunBossAxeTrigger : public Component {
    COMPONENT(BunBossAxeTrigger, Component)
public:
    Ref<BunBoss> bun;

    void SetBun(Ref<BunBoss> aBun) { bun = aBun; }

    void TriggerEnter(Ref<Collider> other) override;
};
