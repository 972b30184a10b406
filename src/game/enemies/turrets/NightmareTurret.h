#pragma once

#include "game/enemies/turrets/TurretEnemy.h"

class LookAt3D;

/// A tall turret with a head that follows the player. It shoots needles from high above, one after another.
class NightmareTurret : public TurretEnemy {
    COMPONENT(NightmareTurret, TurretEnemy)
public:
    /// Turns the head.
    Ref<LookAt3D> lookAt3D;
    int bulletCount = 6;
    float bulletFireInterval = 0.5f;
    /// From its foot.
    Vector3 bulletSpawnPoint{0, 4.5f, 0};
    /// Of the screen, at each shot.
    float projectileHitShake = 0.2f;
    /// It doesn't forget its target in the middle of it.
    TimedState isAttacking;
    /// More is seen on a wide screen; -1: the same range on all.
    float landscapeNoticeRange = -1;

    void SpawnNeedleProjectile();
    Vector3 GetTargetPosition() const { return TargetPosition(); }

    bool CanPerformForget() override { return canLoosePlayer && !isAttacking; }
    void OnNoticePlayer() override;
    void BeginAttack() override;
    void DoAttack() override;
    Vector3 GetTargetDirection() override;
    void FirstFrame() override;
    void Disabled() override;

private:
    void TurnAway();
    Routine FireVolley();
};
