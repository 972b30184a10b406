#pragma once

#include "game/enemies/behaviour/OneAttackEnemy.h"

class KitePlayer;
class Projectile;

/// Shoots at its target.
class ShootingEnemy : public OneAttackEnemy {
    COMPONENT(ShootingEnemy, OneAttackEnemy)
public:
    /// The shot.
    Ref<Object> bulletPrefab;
    /// Hops after its shot.
    bool jumpWhenShooting = false;
    float jumpSpeed = 15;
    Ref<AudioClip> attackSoundEffect;
    bool slowKiteWhenAttacking = true;
    /// What keeps it at a distance, if it has that.
    Ref<KitePlayer> kitePlayer;

    void SlowKiteMovement();
    virtual Ref<Projectile> SpawnProjectile();
    /// Not of length 1.
    virtual Vector3 GetTargetDirection();
    virtual Ref<Projectile> SpawnProjectile(const Vector3& spawnPoint, const Vector3& direction);

    void BeginAttack() override;
    void DoAttack() override;
    void FirstFrame() override;
    void AuthoringDefaults() override;
};
