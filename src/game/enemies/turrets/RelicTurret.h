#pragma once

#include "game/enemies/turrets/TurretEnemy.h"

/// A turret that hides under a tile of the floor until it wakes. Its clips bring it up and down (see RelicTurretAnimationTrigger).
class RelicTurret : public TurretEnemy {
    COMPONENT(RelicTurret, TurretEnemy)
public:
    /// The order of the turret's picture when it is out.
    int originalSortOrder = 0;

    void SetSpriteLayerToFloor();
    void SetSpriteLayerToDefault();

    void FirstFrame() override;
    void Disabled() override;
};

/// On the turret's animated child: lets its clips bring the turret up and down.
class RelicTurretAnimationTrigger : public OneAttackEnemyAnimationTrigger {
    COMPONENT(RelicTurretAnimationTrigger, OneAttackEnemyAnimationTrigger)
public:
    void SetColliderEnabled();
    void SetColliderDisabled();
    void ArmTripwire();
    void SetSpriteLayerToFloor();
    void SetSpriteLayerToDefault();

private:
    Ref<RelicTurret> Turret() const { return parentCode.As<RelicTurret>(); }
};
