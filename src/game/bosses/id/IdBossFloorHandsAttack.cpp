/*
 * Runs the attack in which hands rise around the player. OnAttackStart only sets off the clip; the
 * clip's blow calls OnAttackTrigger, which starts SpawnHands. Both the last hand and a cancel go
 * through EndAttack, which resets the count and signals Id.
 */
#include "game/bosses/id/IdBossFloorHandsAttack.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/data/Register.h"
#include "game/bosses/id/IdBoss.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/enemies/hazards/Projectile.h"

bool IdBossFloorHandsAttack::CanDoAttack() {
    const int number = idBoss->GetAttackNumber();
    // With a minimum of 1 and the last one at number 3, number 4 is refused and 5 allowed. Number
    // 1 is let through by itself, because lastHandAttack may still hold a higher number from an
    // earlier fight.
    return number == 1 || number - lastHandAttack > minimumAttackFrequency;
}

// Every fight begins with it.
int IdBossFloorHandsAttack::GetPriority() { return idBoss->GetAttackNumber() == 1 ? 90 : 0; }

void IdBossFloorHandsAttack::OnAttackStart() {
    cancelled = false;
    lastHandAttack = idBoss->GetAttackNumber();
    GetAnimator()->SetTrigger("floorHandsAttack");
}

void IdBossFloorHandsAttack::OnAttackTrigger(int) {
    // The clip may still reach its blow after a cancel.
    if (cancelled) return;
    SceneCamera::ShakeScreen(1, 0.5f);
    spawnHandsCoroutine.Stop();
    spawnHandsCoroutine = SpawnHands();
    AudioManager::PlaySound(handSlamSound);
    if (GetAudioSource()) audioSource->Play();
    isRunning = true;
}

Routine IdBossFloorHandsAttack::SpawnHands() {
    co_await Seconds(warmupTime);
    // With the defaults, 8 hands take between 1.3 and 7.7 seconds, warmup included.
    while (currentHandNumber < handNumber) {
        co_await Seconds(RandomTools::RandomFloat(minHandTime, maxHandTime));
        ++currentHandNumber;
        SpawnHand();
    }
    EndAttack();
}

void IdBossFloorHandsAttack::SpawnHand() {
    const Ref<Projectile> hand = GetPossibleSpawn(possibleHands);
    const float side = RandomTools::RandomFloat(handMinRange, handMaxRange);
    // For a player at x = 10 and a side of 8, the hand comes up at 2 or 18.
    Spawn(hand, GetTargetPosition() + Vector3(RandomTools::RandomBool() ? side : -side, 0));
}

void IdBossFloorHandsAttack::Frame() {
    if (isRunning) SceneCamera::VibrateScreen(vibrateAmount);
}

void IdBossFloorHandsAttack::EndAttack() {
    isRunning = false;
    currentHandNumber = 0;
    idBoss->SignalAttackEnd();
    if (GetAudioSource()) audioSource->Stop();
}

void IdBossFloorHandsAttack::CancelAttack() {
    spawnHandsCoroutine.Stop();
    cancelled = true;
    // Signals the attack's end as well, just like a full run.
    EndAttack();
}

void IdBossFloorHandsAttack::Disabled() {
    // Resets the state without signalling an end to Id.
    isRunning = false;
    currentHandNumber = 0;
}

Ref<AudioSource> IdBossFloorHandsAttack::GetAudioSource() {
    if (!audioSource) audioSource = Get<AudioSource>();
    return audioSource;
}

REGISTER_COMPONENT(IdBossFloorHandsAttack, FIELDS(handNumber, warmupTime, minHandTime, maxHandTime, handMinRange, handMaxRange, minimumAttackFrequency,
                                                  possibleHands, vibrateAmount, handSlamSound))
