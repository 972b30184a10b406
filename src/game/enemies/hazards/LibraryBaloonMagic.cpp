/*
 * Flies an orb along its direction once SetDirection has been called; until then the direction is
 * zero and the orb is left to its OrbitTarget. Its collider is off from the first frame and comes
 * on enableWaitTime seconds after the launch. Contacts with listed colliders are dropped.
 */
#include "game/enemies/hazards/LibraryBaloonMagic.h"

#include <algorithm>

#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/world/scenery/OrbitTarget.h"

void LibraryBaloonMagic::FirstFrame() {
    Base::FirstFrame();
    baloonCollider = Get<Collider>();
    // It may have been sent off already; then it is let loose a little later.
    if (baloonCollider) baloonCollider->SetEnabled(false);
}

void LibraryBaloonMagic::SetOrbit(Ref<Object> aTarget) {
    if (const Ref<OrbitTarget> orbit = Get<OrbitTarget>()) orbit->SetTarget(aTarget);
}

void LibraryBaloonMagic::SetDirection(const Vector3& aDirection) {
    Base::SetDirection(aDirection);
    // Ends the circling, so that it doesn't compete with the flight.
    if (const Ref<OrbitTarget> orbit = Get<OrbitTarget>()) orbit->orbit = false;
    After(enableWaitTime, [this] {
        // Looked at when the time is up and not at launch, because the launch may come before the
        // first frame, which fetches the collider.
        if (baloonCollider) baloonCollider->SetEnabled(true);
    });
}

void LibraryBaloonMagic::Frame() {
    Base::Frame();
    if (direction != Vector3()) SetPosition(Position() + direction * speed * Clock::FrameTime());
}

void LibraryBaloonMagic::ContactBegin(Ref<Collider> other) {
    // An ignored collider skips the base's whole handling, so it neither takes damage nor ends the
    // orb.
    if (std::find(collidersToIgnore.begin(), collidersToIgnore.end(), other) == collidersToIgnore.end()) Base::ContactBegin(other);
}

void LibraryBaloonMagic::DestroyThis() {
    LeaveEffect(onDeathParticle, hitSoundEffect, GetDeathParticleAngle());
    Base::DestroyThis();
}

REGISTER_COMPONENT(LibraryBaloonMagic, FIELDS(speed, enableWaitTime, collidersToIgnore, hitSoundEffect, onDeathParticle))
