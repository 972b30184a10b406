#pragma once

#include "game/enemies/behaviour/Enemy.h"

class AudioSource;
class MusicChunk;
class Summonable;

/// The boss of the crypt. By a fixed clock it walks, spins its spear and thrusts at a near player. Badly hurt, it calls helpers once.
///
/// While it walks, its arms have an animator of their own on the child "Arm Layer". All other clips show them themselves,
/// and call the operations named On....
class MaskBoss : public Enemy {
    COMPONENT(MaskBoss, Enemy)
public:
    static constexpr const char* ARM_LAYER = "Arm Layer";

    /// At this health or less, the next hit makes the boss roar and call its helpers.
    int halfDeadSequenceHealth = 15;
    Ref<Summonable> halfDeadSummons;
    Ref<ParticleSystem> halfDeadEffect;

    /// Units a second.
    float walkSpeed = 0.03f;
    // The clock, in seconds: calm, and all in all until it may thrust.
    float spearSpinTime = 6;
    float attackCooldownTime = 10;
    float attackRange = 3;
    // Where it thrusts from, seen from the player.
    float attackHorizontalDistance = 1;
    float attackVerticalOffset = 1;
    /// The part of the way to that place that it makes each second.
    float attackLerpTime = 0.5f;
    Vector3 currentAttackPosition;
    /// What hurts, and for how long.
    Ref<Object> spearAttackObject;
    float spearAttackDuration = 0.1f;

    // The spear that comes down after the boss's death.
    Ref<Object> deathSpearPrefab;
    Vector3 deathSpearOfset;
    float deathSpearDelay = 0.6f;

    Ref<AudioClip> introSoundEffect;
    Ref<AudioClip> roarSoundEffect;
    Ref<AudioClip> spearSpinSoundEffect;
    Ref<AudioClip> attackPrepSoundEffect;
    Ref<AudioClip> attackHitSoundEffect;
    Ref<AudioSource> spearSpinAudioSource;
    Ref<MusicChunk> bossMusic;
    Ref<MusicChunk> afterBossMusic;

    /// The boss has introduced itself.
    bool initialized = false;
    bool halfDeathSequenceOccurred = false;
    bool moveTowardPlayer = false;
    bool canAttack = false;
    bool isAttacking = false;
    /// Where the boss last turned round.
    Vector3 flipHorizontalPreviousPos;
    std::vector<Routine> currentCoroutines;

    void EnableBossFight();
    void DisableBossFight();
    void SetArmLayerWeight(float aWeight);

    void MoveTowardPlayer();
    bool IsTargetInRange() const;
    void Attack();
    void DoAttackMovement();
    bool IsPlayerToRight() const;
    void FlipHorizontal(bool enable);
    Vector3 GetAttackTargetPosition() const;

    void TriggerMaskBossPlayIntroNoise();
    void OnMaskBossInitAnimationEnd();
    void OnMaskBossDealDamage();
    void OnAttackEnd();
    void OnMaskBossHalfDeadSequenceEnd();
    void OnMaskBossDeathEnd();

    void OnNoticePlayer() override;
    void OnLoosePlayer() override;
    bool TakeDamage(int damage) override;
    void Kill() override;
    void FirstFrame() override;
    void Frame() override;
    void Enabled() override;
    void Disabled() override;

private:
    Ref<Object> arms;
    TimedState isSpearOut;
    void Face(bool right);
    void SpinSpear(bool spins);
    void HalfDeadSequence();
    Routine AttackCooldown();
    Routine DropSpear();
};
