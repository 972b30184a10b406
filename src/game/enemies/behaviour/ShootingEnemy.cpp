/*
 * The single attack becomes a shot. Beginning it can slow the KitePlayer on the same object; the
 * blow then spawns a projectile towards the target, or towards where it was lost, and plays the
 * sound. The simple SpawnProjectile picks place and direction and hands them to the other
 * overload, which sets up the shot.
 */
#include "game/enemies/behaviour/ShootingEnemy.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/behaviour/KitePlayer.h"
#include "game/enemies/hazards/SmartProjectile.h"

void ShootingEnemy::AuthoringDefaults() {
    Base::AuthoringDefaults();
    health = 3;
    isHazardToTouch = false;
}

void ShootingEnemy::FirstFrame() {
    Base::FirstFrame();
    kitePlayer = Get<KitePlayer>();
}

void ShootingEnemy::BeginAttack() {
    if (slowKiteWhenAttacking) SlowKiteMovement();
}

void ShootingEnemy::SlowKiteMovement() {
    // A KitePlayer is optional: without one the enemy shoots just the same.
    if (kitePlayer) kitePlayer->Slow();
}

void ShootingEnemy::DoAttack() {
    SpawnProjectile();
    AudioManager::PlaySound(attackSoundEffect);
}

Ref<Projectile> ShootingEnemy::SpawnProjectile() {
    const Ref<Projectile> shot = SpawnProjectile(Position(), GetTargetDirection());
    // These find their own aim, unless there is nobody left to aim at.
    if (const Ref<SmartProjectile> smart = shot.As<SmartProjectile>(); smart && target) smart->SetTarget(target);
    return shot;
}

// Not normalized: its length is the distance to the aim.
Vector3 ShootingEnemy::GetTargetDirection() { return WayToAim(); }

Ref<Projectile> ShootingEnemy::SpawnProjectile(const Vector3& spawnPoint, const Vector3& direction) {
    // The prefab must carry a Projectile, because the result is used without a check.
    const Ref<Projectile> shot = Instantiate(bulletPrefab, spawnPoint)->Get<Projectile>();
    MoveToMySpriteLayer(shot);
    shot->SetDirection(direction);
    shot->SetSourceName(enemyName);
    shot->SetSource(object);
    // Normalized here, so the jump is equally strong at any distance. A positive jumpSpeed pushes
    // the enemy after its shot, a negative one back from it.
    if (jumpWhenShooting && myBody) myBody->AddRelativeForce(direction.Normalized() * jumpSpeed);
    if (GetSpriteRenderer()) spriteRenderer->flipX = direction.x > 0;
    return shot;
}

REGISTER_COMPONENT(ShootingEnemy, FIELDS(bulletPrefab, jumpWhenShooting, jumpSpeed, attackSoundEffect, slowKiteWhenAttacking))
