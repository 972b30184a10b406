/*
 * Turns the object about its target each frame and then shifts it towards the wanted distance. The
 * first frame puts it on the circle directly, so drifting matters once the radius, the target or
 * the position changes. Without a target it stays where it is.
 */
#include "game/world/scenery/OrbitTarget.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "game/core/tools/GameTools.h"

Vector3 OrbitTarget::OnCircle(const Vector3& point) const {
    const Vector3 centre = orbitTarget->Position();
    return centre + (point - centre).Normalized() * radius;
}

void OrbitTarget::FirstFrame() {
    Base::FirstFrame();
    if (orbitTarget) SetPosition(OnCircle(Position()));
}

void OrbitTarget::Frame() {
    Base::Frame();
    if (!orbit || !orbitTarget) return;
    const Vector3 centre = orbitTarget->Position();
    const Quaternion turn = Quaternion::AboutAxis(axis, rotationSpeed * Clock::FrameTime());
    const Vector3 turned = centre + turn * (Position() - centre);
    desiredPosition = OnCircle(turned);
    // Both points lie on one ray from the centre, so this step changes the distance alone: from 3
    // to a radius of 2 at 0.5 units a second takes 2 seconds.
    SetPosition(MoveTowards(turned, desiredPosition, radiusSpeed * Clock::FrameTime()));
    object->SetAngle(rotate ? GameTools::GetAngleBetween(centre, Position()) : 0);
}

REGISTER_COMPONENT(OrbitTarget, FIELDS(orbit, orbitTarget, axis, radius, radiusSpeed, rotationSpeed, rotate))
