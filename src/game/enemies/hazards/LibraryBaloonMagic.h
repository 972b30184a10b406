#pragma once

#include "game/enemies/hazards/Projectile.h"

/// Circles around whoever casts it until it is sent off, and can't hit anything before it has left him.
class LibraryBaloonMagic : public Projectile {
    COMPONENT(LibraryBaloonMagic, Projectile)
public:
    float speed = 0.2f;
    /// Seconds.
    float enableWaitTime = 0.5f;
    /// Its own.
    Ref<Collider> baloonCollider;
    /// It flies on through them.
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
