#pragma once

#include "game/enemies/behaviour/RunAroundEnemy.h"

/// A snake of the caves: it sleeps until the light of the player's lantern falls on it, and then runs about in panic until
/// it is tired. It hurts only who gets in its way.
class CaveSnake : public RunAroundEnemy {
    COMPONENT(CaveSnake, RunAroundEnemy)
public:
    Ref<AudioClip> startleSoundEffect;
    float SLEEP_RUN_TIME = 5;
    float FALL_ASLEEP_TIME = 5;
    bool init = false;
    Routine runToSleepCoroutine;
    float originalRunSpeed = -1;
    bool running = false;
    /// The snake runs more slowly, and anything wakes it up again.
    bool fallingAsleep = false;
    Vector3 previosPos;
    float lastFlipTime = 0;

    /// For its clip.
    void FallAlseep();
    void SetLanternRange();
    bool ShouldStillPanic() const;
    void StartRunCycle();

    bool TakeDamage(int damage) override;
    void OnNoticePlayer() override;
    void OnDealDamage() override;
    bool PartnerTargetable() override { return false; }
    bool CanAttack() override { return false; }
    bool CanRunAround() override { return true; }
    void Enabled() override;
    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;

private:
    void Initialize();
    void RunAgain();
    Routine RunToSleep();
};
