/*
 * Fires volleys in a timed series. DoAttack starts the routine FireSeries, which calls
 * SpawnProjectiles for each shot; that takes one prefab for the whole volley and passes it through
 * SpawnTurretProjectile, which adds the flash, to SpawnProjectile, which creates and aims the
 * object. While isAttacking is set, Frame turns rotatePoint. The series ends by calling Deactivate
 * itself, unless OnMechanismKill stops it first.
 */
#include "game/bosses/machine/SadMachineTurretMechanism.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "game/bosses/machine/SadMachineLaserMechanism.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/hazards/Projectile.h"

/// How far from the turret a shot begins, for each unit of its direction.
static constexpr float MuzzleDistance = 0.8f;

void SadMachineTurretMechanism::Frame() {
    Base::Frame();
    if (isAttacking && rotatePoint) rotatePoint->SetAngle(rotatePoint->Angle() + rotateSpeed * Clock::FrameTime());
}

void SadMachineTurretMechanism::DoAttack() {
    isAttacking = true;
    // Without this a series still running would go on beside the new one, and the first to end
    // would clear isAttacking for both.
    attackCoroutine.Stop();
    attackCoroutine = FireSeries();
    if (rotatePoint) rotatePoint->SetRotation({});
}

// With the defaults, 8 shots a second apart and 3 seconds of cool-down take 11 seconds.
// isAttacking stays set until then, so rotatePoint turns through the cool-down too.
Routine SadMachineTurretMechanism::FireSeries() {
    for (int i = 0; i < numberOfShots; ++i) {
        // Without health the turret skips the shot but not the wait, so the series keeps its
        // length.
        if (health > 0) SpawnProjectiles();
        co_await Seconds(timeBetweenShots);
    }
    co_await Seconds(coolDownTime);
    isAttacking = false;
    Deactivate();
}

void SadMachineTurretMechanism::OnMechanismKill() {
    isAttacking = false;
    attackCoroutine.Stop();
}

// ---- Shots. ----

Ref<Object> SadMachineTurretMechanism::GetBulletPrefab() {
    if (bulletPrefabs.empty()) return nullptr;
    const Ref<Object> next = bulletPrefabs[static_cast<size_t>(bulletPrefabIndex)];
    // Wraps round: with three prefabs the index goes 0, 1, 2, 0. It moves past an empty slot too,
    // and isn't reset by a new attack.
    bulletPrefabIndex = (bulletPrefabIndex + 1) % static_cast<int>(bulletPrefabs.size());
    return next;
}

Vector3 SadMachineTurretMechanism::GetBulletSpawnPosition() const { return bulletSpawnPosition ? bulletSpawnPosition->Position() : Position(); }

void SadMachineTurretMechanism::SpawnProjectiles() {
    const Ref<Object> prefab = GetBulletPrefab();
    if (!prefab) return;
    const Vector3 middle = GetBulletSpawnPosition();
    for (const Ref<Object>& each : customBulletPoints) {
        if (each) SpawnTurretProjectile(prefab, each->Position(), (each->Position() - middle).Normalized());
    }
    if (customBulletPoints.empty()) {
        // The ways are not normalized: {1, 0} starts 0.8 from the middle, {1, 1} about 1.13, and
        // with addForce the slanting shot is pushed about 1.41 times as hard.
        for (const Vector3& each : angleList) SpawnTurretProjectile(prefab, middle + each * MuzzleDistance, each);
    }
    if (attackAnimator) attackAnimator->SetTrigger("attack");
    AudioManager::PlaySound(fireSound);
}

void SadMachineTurretMechanism::SpawnTurretProjectile(Ref<Object> aPrefab, const Vector3& aStart, const Vector3& aDirection) {
    if (muzzleFlashPrefab) Instantiate(muzzleFlashPrefab, aStart);
    SpawnProjectile(aPrefab, aStart, aDirection);
}

Ref<Projectile> SadMachineTurretMechanism::SpawnProjectile(Ref<Object> aPrefab, const Vector3& aStart, const Vector3& aDirection) {
    // The flash has been made by then, so it shows even while shots are switched off. Callers must
    // allow for a null result.
    if (!canSpawnProjectiles) return nullptr;
    const Ref<Object> shot = Instantiate(aPrefab, aStart);
    const Ref<Projectile> projectile = shot->Get<Projectile>();
    if (projectile) {
        projectile->SetDirection(aDirection);
        projectile->SetSource(bulletSpawnPosition ? bulletSpawnPosition : object);
    }
    const Ref<Body> body = shot->Get<Body>();
    if (addForce && body) body->AddForce(Vector2(aDirection * forceMultiplier));
    if (endLaser) endLaser->RegisterOnDestroy(shot);
    return projectile;
}

REGISTER_COMPONENT(SadMachineTurretMechanism,
                   FIELDS(numberOfShots, timeBetweenShots, coolDownTime, bulletPrefabs, muzzleFlashPrefab, bulletSpawnPosition, customBulletPoints, rotatePoint,
                          attackAnimator, rotateSpeed, addForce, forceMultiplier, fireSound, endLaser, canSpawnProjectiles, angleList),
                   OPERATIONS(SetCanSpawnProjectiles))
