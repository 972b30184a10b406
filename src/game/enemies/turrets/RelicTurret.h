#pragma once

#include "game/enemies/turrets/TurretEnemy.h"

/// Hides under a tile of the floor. Its clips bring it up and down (see RelicTurretAnimationTrigger).
class RelicTurret : public TurretEnemy {
    COMPONENT(RelicTurret, TurretEnemy)
public:
    /// Of its picture, for when it is out.
    int originalSortOrder = 0;

    void SetSpriteLayerToFloor();
    void SetSpriteLayerToDefault();

    void FirstFrame() override;
    void Disabled() override;
};

/// On the animated child.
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
