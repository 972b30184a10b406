#pragma once

#include "game/enemies/hazards/Projectile.h"

/// An orb of the library's balloon: it circles around the balloon until it is sent off, and can't hit anything before it has left it.
class LibraryBaloonMagic : public Projectile {
    COMPONENT(LibraryBaloonMagic, Projectile)
public:
    float speed = 0.2f;
    /// Seconds from being sent off until the orb can hit.
    float enableWaitTime = 0.5f;
    /// What the orb hits with; on the same object.
    Ref<Collider> baloonCollider;
    /// The orb flies on through these.
    std::vector<Ref<Collider>> collidersToIgnore;
    Ref<AudioClip> hitSoundEffect;
    Ref<Object> onDeathParticle;

    void SetOrbit(Ref<Object> aTarget);

    void SetDirection(const Vector3& aDirection) override;
    void DestroyThis() override;
    virtual float GetDeathParticleAngle() const { return GetEffectAngle(); }

    void FirstFrame() override;
    void Frame() override;
    void ContactBegin(Ref<Collider> other) override;
};
