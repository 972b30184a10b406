/*
 * Carries out the attacks that DetermineNextAttack chooses. Most run as routines that wait between
 * blows, while charge, turn and jump set flags and goals on which PhysicsStep acts. An attack has
 * to come to SignalAttackEnd in the end, also when it finds nothing to do; the jump gets there
 * through calls from its clip. The boss can be beaten while a routine waits, so the series of
 * blows look at fightEnabled again before they go on. Shadows, spikes and hands pass through
 * DarkifySubObject as they are made.
 */
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "game/bosses/final/AbyssalBoss.h"
#include "game/bosses/final/AbyssalBossHand.h"
#include "game/bosses/final/AbyssalBossLegController.h"
#include "game/bosses/final/AbyssalBossTorsoEyeController.h"
#include "game/bosses/final/AbyssalLongRangeHand.h"
#include "game/bosses/final/AbyssalSpike.h"
#include "game/bosses/final/AbyssalTorsoEye.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/enemies/hazards/EnemyAttackArea.h"
#include "game/world/areas/PlayerAreaCheck.h"

// Turning to the player

void AbyssalBoss::FacePlayer() {
    if (!target || !facePlayerTransform) return;
    // The angle is taken once, so the turn aims at where the player stood when it began.
    targetRotation = Quaternion::AboutZ(GameTools::GetAngleBetween(target->Position(), facePlayerTransform->Position()));
    // An earlier turn still running would clear facePlayer in the middle of this one: begun 1.5
    // seconds before, it would stop the new turn after half a second.
    faceRoutine.Stop();
    faceRoutine = Face();
}

Routine AbyssalBoss::Face() {
    facePlayerTime = 0;
    facePlayer = true;
    co_await Seconds(2);
    facePlayer = false;
}

// The charge

void AbyssalBoss::ChargeAttack() {
    firstAttack = false;
    concurrentFaceSmashes = 0;
    if (torsoEyeController) torsoEyeController->eyesOut = false;
    // Direction and length are fixed before the warm-up, so the player can step aside. Without a
    // target the length is 0 - 1 = -1 by default, and the first physics step of the charge ends
    // it.
    const Vector3 way = target ? target->Position() - Position() : Vector3();
    chargeDirection = way.Normalized();
    targetChargeDistance = way.Length() + chargeDistanceOffset;
    startChargePosition = Position();
    FacePlayer();
    chargeRoutine = Charge();
}

Routine AbyssalBoss::Charge() {
    if (anim) anim->CrossFade("ChargeAttack");
    co_await Seconds(chargeWarmupTime);
    isCharging = true;
    if (chargeAttackArea) chargeAttackArea->EnableAttackArea(true);
    for (const Ref<ParticleSystem>& each : chargeParticles) each->Play();
    // A time limit in case PhysicsStep doesn't end the charge first: 3 - 1 = 2 seconds by default,
    // and at least 1 however long the warm-up is.
    co_await Seconds(std::max(maxChargeTime - chargeWarmupTime, 1.0f));
    EndCharge();
}

void AbyssalBoss::EndCharge() {
    // Otherwise the rest of its time would end the next charge early, and one only announced would begin after the defeat.
    chargeRoutine.Stop();
    // Distance, time limit and an obstacle can each lead here, but the end is signalled once, and
    // not for a charge still in its warm-up.
    if (!std::exchange(isCharging, false)) return;
    if (anim) anim->CrossFade("ChargeAttackEnd");
    if (chargeAttackArea) chargeAttackArea->EnableAttackArea(false);
    for (const Ref<ParticleSystem>& each : chargeParticles) each->Stop();
    SignalAttackEnd();
}

// A hand that was hit smashes

void AbyssalBoss::SmashAttack() {
    concurrentFaceSmashes = 0;
    // Smash() uses the hand's parts without testing them, so they are checked here; a hand that
    // fails is forgotten and the attack ends at once.
    if (triggeredHandAttack && triggeredHandAttack->CorrectlyWired()) {
        Smash(triggeredHandAttack);
    } else {
        triggeredHandAttack = nullptr;
        SignalAttackEnd();
    }
}

Routine AbyssalBoss::Smash(Ref<AbyssalBossHand> hand) {
    constexpr int Smashes = 6;
    hand->animator->CrossFade("HandFist", transitionTime);
    hand->collider->isTrigger = true;
    if (legController) legController->walkingMode = false;
    for (int i = 0; i < Smashes; ++i) {
        // Nothing waits on this path, so once the player has left the area the remaining passes
        // run out at once and the hand goes home.
        if (!hand->smashableArea->IsPlayerInArea() || !fightEnabled || !target) continue;
        const Vector3 goal = target->Position();
        if (handShadowPrefab) {
            handShadow = Instantiate(handShadowPrefab, goal, {}, GetGroundObjectParent());
            DarkifySubObject(handShadow);
            // Fits a clip of one second to the hand's way: at 0.6 seconds it plays at about 1.67.
            if (const Ref<Animator> shadow = handShadow->GetBelow<Animator>()) shadow->speed = 1 / fistSmashTime;
        }
        if (legController) legController->MoveLeg(hand->leg, goal, fistSmashHeight, fistSmashTime);
        co_await Seconds(fistSmashTime);
        if (handShadow) handShadow->Destroy();
        // The boss was beaten while the hand came down.
        if (!fightEnabled) continue;
        hand->attackArea->QuickEnableAttackArea();
        if (handSmashGroundPrefab) {
            Instantiate(handSmashGroundPrefab, hand->attackArea->Position(), facePlayerTransform ? facePlayerTransform->LocalRotation() : Quaternion(),
                        GetGroundObjectParent());
        }
        AudioManager::PlaySound(handSmashSound);
    }
    hand->animator->CrossFade("HandIdle", transitionTime);
    if (legController) legController->MoveLegToBase(hand->leg, fistSmashHeight, fistSmashTime);
    co_await Seconds(transitionTime);
    PutDownHand();
    if (legController) legController->walkingMode = true;
    SignalAttackEnd();
}

void AbyssalBoss::PutDownHand() {
    if (triggeredHandAttack && triggeredHandAttack->collider) triggeredHandAttack->collider->isTrigger = false;
    // Otherwise DetermineNextAttack could choose the same hand again later; now TriggerHandSmash
    // has to name one first.
    triggeredHandAttack = nullptr;
}

// The face smashes

void AbyssalBoss::FaceSmashAttack() {
    ++concurrentFaceSmashes;
    currentFaceSmashGroundObjectState = 0;
    SmashFace();
}

Routine AbyssalBoss::SmashFace() {
    constexpr int Smashes = 6;
    FacePlayer();
    co_await Seconds(transitionTime);
    // The clips deal the blows by calling FaceSmashHit, and this loop sets their pace. By default
    // an attack lasts 0.25 + 0.78 + 5 x 0.4 + 0.4 = 3.43 seconds.
    for (int i = 0; i < Smashes && fightEnabled; ++i) {
        if (anim) anim->CrossFade(i == 0 ? "FaceSmashFirst" : "FaceSmash", 0.1f);
        co_await Seconds(i == 0 ? firstFaceSmashTime : faceSmashTime);
    }
    co_await Seconds(faceSmashTime);
    SignalAttackEnd();
}

void AbyssalBoss::FaceSmashHit() {
    if (faceSmashAttackArea) faceSmashAttackArea->QuickEnableAttackArea();
    SceneCamera::ShakeScreen(1.5f, 0.4f);
    AudioManager::PlaySound(faceSmashSound);
    if (faceSmashParticle) faceSmashParticle->Play();
    if (currentFaceSmashGroundObjectState > 1 || !faceSmashGroundPrefab || !faceSmashGroundPrefabPoint) return;

    // 0 becomes 1 and leaves the first mark, 1 becomes 2 and replaces it, and later hits return
    // above. The first mark of an attack doesn't remove that of the attack before.
    const bool isFirst = currentFaceSmashGroundObjectState++ == 0;
    if (!isFirst && currentFaceSmashPrefab) currentFaceSmashPrefab->Destroy();
    const Ref<Object> mark = isFirst ? faceSmashGroundPre1Prefab : faceSmashGroundPrefab;
    if (!mark) return;
    currentFaceSmashPrefab = Instantiate(mark, faceSmashGroundPrefabPoint->Position(),
                                         facePlayerTransform ? facePlayerTransform->LocalRotation() : Quaternion(), GetGroundObjectParent());
}

// Spikes from its side

void AbyssalBoss::SpikeAttack() {
    concurrentFaceSmashes = 0;
    const bool isLeft = leftSideSpikeArea && leftSideSpikeArea->IsPlayerInArea();
    // If both areas hold the player, left wins; if he has left both, the attack ends without a
    // spike.
    if (isLeft || (rightSideSpikeArea && rightSideSpikeArea->IsPlayerInArea())) ShootSpikes(isLeft);
    else SignalAttackEnd();
}

Routine AbyssalBoss::ShootSpikes(bool isLeft) {
    const std::vector<Ref<AbyssalTorsoEye>> points = isLeft ? leftSideSpikePoints : rightSideSpikePoints;
    const Ref<PlayerAreaCheck> area = isLeft ? leftSideSpikeArea : rightSideSpikeArea;
    if (torsoEyeController) torsoEyeController->eyesOut = true;
    AudioManager::PlaySound(spikeTelegraphSound);
    co_await Seconds(spikeTelegraphTime);

    spikes.clear();
    for (const Ref<AbyssalTorsoEye>& eye : points) {
        if (!area->IsPlayerInArea() || !fightEnabled) continue;
        const Ref<Object> point = eye->GetSpikePoint();
        const Ref<Object> spike = Instantiate(spikePrefab, point->Position(), {}, point->Parent());
        spikes.push_back(spike->Get<AbyssalSpike>());
        eye->OnSpikeStart();
        spikes.back()->SetPrefabParent(GetGroundObjectParent());
        DarkifySubObject(spike);
        co_await Seconds(spikeRepeatTime);
    }
    // The next attack may begin while they are out.
    SignalAttackEnd();
    // A copy, because DestroyWhatFlies() or a later attack can clear the member during the wait.
    const std::vector<Ref<AbyssalSpike>> shot = spikes;
    co_await Seconds(spikeTelegraphTime);
    for (const Ref<AbyssalSpike>& each : shot) {
        if (each) each->Retract();
    }
    for (const Ref<AbyssalTorsoEye>& eye : points) eye->OnSpikeEnd();
    co_await Seconds(spikeTelegraphTime * 0.25f);
    if (torsoEyeController) torsoEyeController->eyesOut = false;
}

// Hands that reach far

void AbyssalBoss::LongRangeHandAttack() {
    concurrentFaceSmashes = 0;
    ReachFar();
}

Routine AbyssalBoss::ReachFar() {
    constexpr float LeastDistance = 15, LeastBetweenTwo = 5;
    const int count = numberOfLongRangeHands;
    const float rate = longRangeHandRate;
    co_await Seconds(longRangeHandTelegraphTime);
    hands.clear();
    Vector3 lastTarget(-9999, -9999);
    for (int i = 0; i < count; ++i) {
        // Skipped passes take no time, so a player who comes within 15 ends the volley early.
        if (!target || !fightEnabled || Distance(Position(), target->Position()) <= LeastDistance) continue;
        // A player who stays within 5 of the last goal draws no further hand, but the pass still
        // takes its time: 8 passes at 0.5 seconds make 4 by default.
        if (Distance(target->Position(), lastTarget) > LeastBetweenTwo) {
            const Ref<Object> hand = Instantiate(longRangeHandPrefab, longRangeHandSpawnPoint->Position(), {}, longRangeHandSpawnPoint->Parent());
            hands.push_back(hand->Get<AbyssalLongRangeHand>());
            lastTarget = hands.back()->GetTargetPosition();
            hands.back()->SetPrefabParent(GetGroundObjectParent());
            DarkifySubObject(hand);
        }
        co_await Seconds(rate);
    }
    co_await Seconds(longRangeHandCooldownTime);
    for (const Ref<AbyssalLongRangeHand>& each : hands) {
        if (each) each->Retract();
    }
    SignalAttackEnd();
}

// The jump away

Vector3 AbyssalBoss::GetJumpAwayPosition() const {
    constexpr float FarEnough = 40;
    for (const Ref<Object>& each : jumpAwayPoints) {
        // List order counts, not distance: the first point more than 40 from the player wins.
        // Without one the first in the list serves, and an empty list gives the origin.
        if (target && Distance(each->Position(), target->Position()) > FarEnough) return each->Position();
    }
    return jumpAwayPoints.empty() ? Vector3() : jumpAwayPoints.front()->Position();
}

void AbyssalBoss::JumpAway(const Vector3& jumpPosition) {
    concurrentFaceSmashes = 0;
    jumpAwayPosition = jumpPosition;
    // From here the clip leads: AnimJumpStart lets PhysicsStep move the boss, AnimJumpLand stops
    // that, and AnimJumpEnd gives the legs back and ends the attack.
    if (legController) legController->controllerEnabled = false;
    if (anim) anim->CrossFade("AbyssalIdJump");
}

void AbyssalBoss::AnimJumpStart() {
    isJumpingAway = true;
    SceneCamera::ShakeScreen(1, 0.1f);
}

void AbyssalBoss::AnimJumpLand() {
    isJumpingAway = false;
    SceneCamera::ShakeScreen(1, 0.4f);
}

void AbyssalBoss::AnimJumpEnd() {
    if (legController) legController->controllerEnabled = true;
    SignalAttackEnd();
}
