/*
 * Notes the position in the first frame, then writes it back each frame along the locked axes,
 * while the free ones keep their current place.
 */
#include "game/world/looks/LockAxis.h"

#include "engine/data/Register.h"

void LockAxis::FirstFrame() {
    const Vector3 place = Position();
    xAxis = place.x;
    yAxis = place.y;
    zAxis = place.z;
}

void LockAxis::Frame() {
    const Vector3 place = Position();
    // Free axes are noted afresh each frame, so an axis that is locked during play holds its
    // latest place, not the starting one.
    if (!lockXAxis) xAxis = place.x;
    if (!lockYAxis) yAxis = place.y;
    if (!lockZAxis) zAxis = place.z;
    SetPosition(Vector3(xAxis, yAxis, zAxis));
}

REGISTER_COMPONENT(LockAxis, FIELDS(lockXAxis, lockYAxis, lockZAxis))
