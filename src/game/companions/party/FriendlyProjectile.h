#pragma once

#include "game/companions/party/FriendlyAttack.h"

/// A companion's shot. It flies straight on, through the player and his friends.
class FriendlyProjectile : public FriendlyAttack {
    COMPONENT(FriendlyProjectile, FriendlyAttack)
public:
    /// Where it flies, of length 1; zero before it is shot.
    Vector3 direction;
    /// Units a second.
    float speed = 0.1f;
    float maxLifetime = 10;
    bool destroyOnCollision = true;
    Ref<Object> hitParticle;

    virtual void SetDirection(const Vector3& aDirection) { direction = aDirection.Normalized(); }
    virtual void DestroyThis();
    /// Hurts `anObject` if it is an enemy that can be hit. Returns whether it is an enemy at all.
    bool HitObject(Ref<Object> anObject);
    bool ShouldDestroyIfHit(Ref<Object> anObject) const;
    void SpawnHitParticle(const Vector3& hitPoint);

    void FirstFrame() override;
    void Frame() override;
    void TriggerEnter(Ref<Collider> other) override;
    void ContactBegin(Ref<Collider> other) override;
};
