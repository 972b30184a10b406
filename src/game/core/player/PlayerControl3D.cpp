/*
 * Ties the player to a movement target. While IsMovement3D holds, input vectors are turned by the
 * angle from him to the target, and KeepNearTarget3D caps his distance from it. One setter also
 * changes his sprite order and the face camera; clearing goes through it with null, so both are
 * switched back.
 */
#include "engine/core/Object.h"
#include "game/core/camera/FaceCamera3D.h"
#include "game/core/entities/SpriteRendererModifyer.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/tools/GameTools.h"

void PlayerControl::SetMovementTarget3D(Ref<Object> aTarget) {
    movementTarget3d = aTarget;
    if (aTarget) isMovement3d = true;
    // Nothing near may hide him there.
    if (spriteModifyer) spriteModifyer->orderModifyer = aTarget ? 9999 : originalSpriteModifyerValue;
    if (GetFaceCamera3D()) faceCamera3d->EnableFaceCamera(static_cast<bool>(aTarget));
}

void PlayerControl::ClearMovementTarget3D() {
    SetMovementTarget3D(nullptr);
    isMovement3d = false;
}

Ref<FaceCamera3D> PlayerControl::GetFaceCamera3D() {
    if (!faceCamera3d) faceCamera3d = object->GetBelow<FaceCamera3D>();
    return faceCamera3d;
}

Vector2 PlayerControl::RotateVectorForMovementTarget(Vector2 vector) const { return IsMovement3D() ? Rotated(vector, TargetAngle3D()) : vector; }

float PlayerControl::TargetAngle3D() const { return GameTools::GetAngleBetween(Position(), movementTarget3d->Position()); }

void PlayerControl::KeepNearTarget3D() {
    if (!IsMovement3D()) return;
    const Vector3 target = movementTarget3d->Position();
    const Vector3 way = Position() - target;
    // At distance 8 with a limit of 5, he is put 5 from the target on the same line.
    if (way.Length() > max3dTargetDistance) SetPosition(target + way.Normalized() * max3dTargetDistance);
}
