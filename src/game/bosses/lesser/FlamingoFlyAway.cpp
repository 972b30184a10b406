/*
 * Moves its object towards a point and scales it by the share of the way left, until less than a
 * tenth remains.
 */
#include "game/bosses/lesser/FlamingoFlyAway.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"

void FlamingoFlyAway::FirstFrame() {
    if (moveToPoint) startDistance = Distance(moveToPoint->Position(), Position());
}

void FlamingoFlyAway::Frame() {
    if (!moveToPoint || startDistance <= 0) return;
    const Vector3 way = moveToPoint->Position() - Position();
    const float left = way.Length() / startDistance;
    // Both factors shrink, so at half the distance it flies at a quarter of its first speed.
    SetPosition(Position() + way * (left * Clock::FrameTime() * speed));
    object->SetScale({left, left, left});
    if (left < 0.1f) object->Destroy();
}

REGISTER_COMPONENT(FlamingoFlyAway, FIELDS(moveToPoint, speed))
