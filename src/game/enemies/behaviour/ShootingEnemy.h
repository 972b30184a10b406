#pragma once

#include "game/enemies/behaviour/OneAttackEnemy.h"

class KitePlayer;
class Projectile;

/// An enemy that shoots at its target.
class ShootingEnemy : public OneAttackEnemy {
    COMPONENT(ShootingEnemy, OneAttackEnemy)
public:
    /// The shot.
    Ref<Object> bulletPrefab;
    /// The enemy hops after its shot.
    bool jumpWhenShooting = false;
    float jumpSpeed = 15;
    Ref<AudioClip> attackSoundEffect;
    bool slowKiteWhenAttacking = true;
    /// What keeps the enemy at a distance from the player, if anything does.
    Ref<KitePlayer> kitePlayer;

    void SlowKiteMovement();
    virtual Ref<Projectile> SpawnProjectile();
    /// The way to the target, not of length 1.
    virtual Vector3 GetTargetDirection();
    virtual Ref<Projectile> SpawnProjectile(const Vector3& spawnPoint, const Vector3& direction);

    void BeginAttack() override;
    void DoAttack() override;
    void FirstFrame() override;
    void AuthoringDefaults() override;
};
