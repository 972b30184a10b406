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
    /// Where needles start, as seen from the turret's foot.
    Vector3 bulletSpawnPoint{0, 4.5f, 0};
    /// How much the screen shakes at each shot.
    float projectileHitShake = 0.2f;
    /// The turret shoots a volley, and doesn't forget its target in the middle of it.
    TimedState isAttacking;
    /// The notice range on a wide screen, where more is seen; -1: the same on all.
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
