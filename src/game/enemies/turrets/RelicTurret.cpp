/*
 * Moves a turret between the floor's sprite layer and the default one, and switches its collider.
 * The turret goes to the floor layer at its first frame and when disabled. Animation clips reach
 * the same methods through the trigger component, which passes each call on to its parent if that
 * is a RelicTurret, and otherwise does nothing.
 */
#include "game/enemies/turrets/RelicTurret.h"

#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"

void RelicTurret::FirstFrame() {
    Base::FirstFrame();
    SetSpriteLayerToFloor();
}

void RelicTurret::Disabled() {
    Base::Disabled();
    SetSpriteLayerToFloor();
    // The collider then stays off until something calls SetColliderEnabled(true), as the trigger
    // component can.
    SetColliderEnabled(false);
}

void RelicTurret::SetSpriteLayerToFloor() {
    if (!GetSpriteRenderer()) return;
    originalSortOrder = spriteRenderer->order;
    spriteRenderer->order = 0;
    spriteRenderer->sortingLayer = "Floor2";
}

void RelicTurret::SetSpriteLayerToDefault() {
    if (!GetSpriteRenderer()) return;
    spriteRenderer->order = originalSortOrder;
    spriteRenderer->sortingLayer = "Default";
}

void RelicTurretAnimationTrigger::SetColliderEnabled() {
    if (Turret()) Turret()->SetColliderEnabled(true);
}
void RelicTurretAnimationTrigger::SetColliderDisabled() {
    if (Turret()) Turret()->SetColliderEnabled(false);
}
void RelicTurretAnimationTrigger::ArmTripwire() {
    if (Turret()) Turret()->ArmTripwire();
}
void RelicTurretAnimationTrigger::SetSpriteLayerToFloor() {
    if (Turret()) Turret()->SetSpriteLayerToFloor();
}
void RelicTurretAnimationTrigger::SetSpriteLayerToDefault() {
    if (Turret()) Turret()->SetSpriteLayerToDefault();
}

REGISTER_COMPONENT(RelicTurret)
REGISTER_COMPONENT(RelicTurretAnimationTrigger,
                   OPERATIONS(SetColliderEnabled, SetColliderDisabled, ArmTripwire, SetSpriteLayerToFloor, SetSpriteLayerToDefault))
