/*
 * Ends a shot once it is farther from its start than the endpoint is. Without an endpoint that
 * distance is infinite.
 */
#include "game/enemies/hazards/NeedleProjectile.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"

void NeedleProjectile::FirstFrame() {
    Base::FirstFrame();
    startPoint = Position();
}

void NeedleProjectile::SetEndpoint(const Vector3& anEndpoint) {
    endPoint = anEndpoint;
    // Before the first frame the start is still zero, so the current position is used.
    if (startPoint == Vector3()) startPoint = Position();
    totalDistance = Distance(startPoint, endPoint);
}

void NeedleProjectile::Frame() {
    Base::Frame();
    // With the endpoint 3 units away, the shot flies on at 3 and ends at 3.1.
    if (Distance(startPoint, Position()) <= totalDistance) return;
    if (inGroundPrefab) Instantiate(inGroundPrefab, Position());
    DestroyThis();
}

REGISTER_COMPONENT(NeedleProjectile, FIELDS(inGroundPrefab))
