/*
 * Takes a turret from sleep to waking, alertness and back to sleep. A crossed wire wakes it after
 * a short wait, a sighting at once. Losing the player leads through BecomeAlert to Deactivate,
 * each after a delay. Those delays are routines, so every change of mind has to stop the ones
 * still pending. Attacks send three shots along neighbouring entries of angleList.
 */
#include "game/enemies/turrets/TurretEnemy.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/hazards/Projectile.h"

using TriggerState = RelicTurretTripWire::TriggerState;

void TurretEnemy::FirstFrame() {
    Base::FirstFrame();
    // Created has kept the original range in alertNoticeRange, from which BecomeAlert brings it
    // back.
    if (onlyNoticeWithTripwire) noticeRange = -1;
    if (tripWireContainer) RecursiveGetTripWire(tripWireContainer);
}

const Ref<Animator>& TurretEnemy::Anim() {
    if (!anim) anim = object->GetBelow<Animator>();
    return anim;
}

// Wires

void TurretEnemy::RecursiveGetTripWire(Ref<Object> aContainer) {
    for (const Ref<Object>& child : aContainer->Children()) {
        const Ref<RelicTurretTripWire> wire = child->Get<RelicTurretTripWire>();
        // The search goes down through children without a wire, however deep, but not below a
        // wire.
        if (!wire) {
            RecursiveGetTripWire(child);
            continue;
        }
        tripWire.push_back(wire);
        wire->SetTurret(this);
    }
}

void TurretEnemy::SetTripwireState(TriggerState aState) {
    for (const Ref<RelicTurretTripWire>& each : tripWire) {
        if (each) each->SetState(aState);
    }
}

void TurretEnemy::TripTurret(Ref<Object> aTarget) {
    // Further crossings do nothing until BecomeAlert or Deactivate makes the turret trippable
    // again.
    if (!trippable || !aggro) return;
    trippable = false;
    target = aTarget;
    // Makes CanPerformForget refuse until an attack or Rest, so that a player who trips a distant
    // wire isn't forgotten before the turret has shot.
    canLoosePlayer = false;
    SetTripwireState(TriggerState::TRIPPED);
    AudioManager::PlaySound(tripwireSound, 0.8f);
    // If the turret was alert, its pending Deactivate would otherwise put it to sleep again soon
    // after waking.
    StopAlert();
    After(waitToTriggerCoroutine, waitToTriggerTime, [this] {
        AudioManager::PlaySound(tripwireNoticeSound);
        ActivateTurret();
    });
}

// Awake, alert, asleep

void TurretEnemy::ActivateTurret() {
    active = true;
    if (Anim()) anim->SetTrigger("notice");
    // OnNoticePlayer comes here without TripTurret, so the alert's routines have to be stopped
    // here as well.
    StopAlert();
    Surroundings::RegisterAggroEnemy(this);
    AudioManager::EnableEnemyTrack(true);
}

void TurretEnemy::OnNoticePlayer() {
    SetTripwireState(TriggerState::AGGRO);
    AudioManager::PlaySound(proximityNoticeSound);
    ActivateTurret();
}

void TurretEnemy::OnLoosePlayer() {
    // If the player is noticed again within this half second, ActivateTurret stops the wait and
    // the turret doesn't turn alert.
    After(waitBecomeAlertCoroutine, 0.5f, [this] { BecomeAlert(); });
}

void TurretEnemy::BecomeAlert() {
    if (Anim()) {
        // Triggers still set from an earlier change could otherwise take effect after the alert
        // one.
        anim->ResetTrigger("forget");
        anim->ResetTrigger("notice");
        anim->SetTrigger("alert");
    }
    trippable = true;
    if (onlyNoticeWithTripwire) noticeRange = alertNoticeRange;
    SetTripwireState(TriggerState::ALERT);
    After(alertCoroutine, alertTime, [this] {
        AudioManager::PlaySound(forgetSound);
        Deactivate();
    });
}

void TurretEnemy::StopAlert() {
    alertCoroutine.Stop();
    waitBecomeAlertCoroutine.Stop();
}

void TurretEnemy::Deactivate() {
    active = false;
    if (Anim()) {
        anim->ResetTrigger("alert");
        anim->SetTrigger("forget");
    }
    if (onlyNoticeWithTripwire) noticeRange = -1;
    trippable = true;
    ArmTripwire();
    Surroundings::UnregisterAggroEnemy(this);
    AudioManager::CheckIfDisableEnemyTrack();
}

void TurretEnemy::Kill() {
    SetTripwireState(TriggerState::DISARMED);
    // Put under the turret's parent, not under the turret, so the remains don't depend on it.
    if (underTilePrefab) Instantiate(underTilePrefab, Position(), {}, object->Parent());
    Base::Kill();
}

void TurretEnemy::Disabled() {
    Base::Disabled();
    // Without health the turret must not rest, because Deactivate would arm the wires that Kill
    // has disarmed.
    if (health > 0) Rest();
}

void TurretEnemy::Notice() {
    // Asked before Base::Notice, since the target may be gone afterwards.
    const bool hadTarget = IsNoticedTarget();
    Base::Notice();
    // The turret was told to leave him alone, which doesn't call OnLoosePlayer.
    if (hadTarget && !aggro) Rest();
}

void TurretEnemy::Rest() {
    StopAlert();
    // A wake-up still waiting from a crossing would otherwise rouse the turret after it was put to
    // sleep.
    waitToTriggerCoroutine.Stop();
    target = nullptr;
    canLoosePlayer = true;
    Deactivate();
}

void TurretEnemy::SetColliderEnabled(bool isEnabled) {
    if (!col) col = Get<Collider>();
    if (col) col->SetEnabled(isEnabled);
}

// Shots

void TurretEnemy::DoAttack() {
    canLoosePlayer = true;
    // Rounding the parts of the unit vector gives one of the eight ways: (0.6, 0.8) becomes (1,
    // 1), and (0.39, 0.92) becomes (0, 1).
    const Vector3 way = WayToAim().Normalized();
    // Halves go to the even number: nearly straight is straight.
    const Vector3 straight(std::nearbyint(way.x), std::nearbyint(way.y), std::nearbyint(way.z));
    const auto found = std::find(angleList.begin(), angleList.end(), straight);
    const int index = found == angleList.end() ? -1 : static_cast<int>(found - angleList.begin());
    SpawnTurretProjectile(straight);
    SpawnTurretProjectile(GetNeighborAngle(index, -1));
    SpawnTurretProjectile(GetNeighborAngle(index, 1));
    AudioManager::PlaySound(attackSoundEffect);
}

Vector3 TurretEnemy::GetNeighborAngle(int angleIndex, int neighbor) const {
    const int count = static_cast<int>(angleList.size());
    // The list is a ring: with eight ways, the one before index 0 is 7 and the one after 7 is 0.
    // This holds for steps of -1 and 1, which are what DoAttack uses.
    int index = angleIndex + neighbor;
    if (index < 0) index += count;
    if (index >= count) index = 0;
    return angleList[static_cast<size_t>(index)];
}

void TurretEnemy::SpawnTurretProjectile(const Vector3& aVector) {
    // Diagonal ways are about 1.41 long, so their shots start about 1.13 from the turret instead
    // of 0.8.
    const Vector3 muzzle = Position() + aVector * 0.8f;
    if (muzzleFlashPrefab) Instantiate(muzzleFlashPrefab, muzzle);
    SpawnProjectile(muzzle, aVector);
}

REGISTER_COMPONENT(TurretEnemy, FIELDS(tripWireContainer, waitToTriggerTime, alertTime, muzzleFlashPrefab, tripwireSound, tripwireNoticeSound,
                                       proximityNoticeSound, forgetSound, underTilePrefab, onlyNoticeWithTripwire))
