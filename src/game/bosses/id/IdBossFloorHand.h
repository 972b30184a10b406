#pragma once

#include "game/enemies/hazards/Projectile.h"

/// A hand that Id calls out of the ground: runs along the player's row and past him. Its clip tells when it hurts and when it ends.
class IdBossFloorHand : public Projectile {
    COMPONENT(IdBossFloorHand, Projectile)
public:
    /// 1 is a hundred units a second.
    float speed = 1;
    Ref<Object> target;
    /// The speed to the right, or negative to the left.
    float actualSpeed = 0;
    /// The part of the hand that hurts.
    Ref<Collider> handCollider;

    // For its clip.
    void EnableDamage();
    void DisableDamage();
    void DestroyOnAnimEnd() { object->Destroy(); }

    void FirstFrame() override;
    void Frame() override;
};
