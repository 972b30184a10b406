#pragma once

#include "game/bosses/id/IdBossAttack.h"

class AudioClip;
class AudioSource;

/// Id's first attack in each fight: he slams the ground, and hands come out of it one by one and run along the player's row.
class IdBossFloorHandsAttack : public IdBossAttack {
    COMPONENT(IdBossFloorHandsAttack, IdBossAttack)
public:
    int handNumber = 8;
    /// Seconds from the slam until the first hand is due.
    float warmupTime = 0.5f;
    // Seconds before each hand.
    float minHandTime = 0.1f;
    float maxHandTime = 0.9f;
    // How far to the player's side a hand comes up.
    float handMinRange = 7;
    float handMaxRange = 15;
    /// How many other attacks come between two of these.
    int minimumAttackFrequency = 1;
    std::vector<PossibleSpawn> possibleHands;
    float vibrateAmount = 0.3f;
    /// From the slam to the last hand.
    bool isRunning = false;
    /// The player has hit Id meanwhile: no more hands come.
    bool cancelled = false;
    Routine spawnHandsCoroutine;
    int currentHandNumber = 0;
    /// Which of Id's attacks in this fight was the last of this kind.
    int lastHandAttack = 0;
    Ref<AudioClip> handSlamSound;
    /// Rumbles while hands come.
    Ref<AudioSource> audioSource;

    bool CanDoAttack() override;
    int GetPriority() override;
    bool DisableHover() override { return true; }
    void OnAttackStart() override;
    void OnAttackTrigger(int aTriggerIndex) override;
    void CancelAttack() override;
    void EndAttack();

    void Frame() override;
    void Disabled() override;

private:
    Ref<AudioSource> GetAudioSource();
    Routine SpawnHands();
    void SpawnHand();
};
