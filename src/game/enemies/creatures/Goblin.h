#pragma once

#include "game/enemies/behaviour/RunAroundEnemy.h"

class AudioSource;

/// A goblin that runs up to the player, spins its dagger, dashes at where he stood, and runs away until it dares to attack again.
class Goblin : public RunAroundEnemy {
    COMPONENT(Goblin, RunAroundEnemy)
public:
    /// The force of the dash.
    float attackSpeed = 150;
    float attackRange = 2;
    /// Seconds for which the dagger is out.
    float attackDuration = 0.4f;
    /// Seconds that the goblin rests after that.
    float attackCooldown = 1;
    /// How much the goblin wants to be near its target while it doesn't dare to attack: below 0 it runs away.
    float runAwayWeight = -10;
    float originalRunToTargetWeight = 0;
    Ref<AudioClip> attackSoundEffect;
    Ref<AudioClip> daggerSpinSoundEffect;
    Ref<AudioClip> attackFalterSoundEffect;
    /// Plays the spinning dagger; on the same object.
    Ref<AudioSource> daggerSpinAudioSource;
    Vector3 currentAttackDirection;
    /// The child "SlashHazard".
    Ref<Object> attackHazard;
    TimedState performingAttack;
    /// Where the goblin looks: its hat looks the same way.
    Direction direction = Direction::Down;

    // For the attack's clip, in this order; the blow comes after the aiming.
    void PauseBeforeAttack();
    void TargetPlayer() { currentAttackDirection = WayToAim(); }
    void PlayAttackFalterSound();
    void AttackOver();

    bool CanAttack() override;
    void DoAttack() override;
    void SetAttackCooling(bool aAttackCooling) override;

    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;
    void AuthoringDefaults() override;

private:
    void StopDaggerSpin();
    TimedState isDaggerOut;
};
