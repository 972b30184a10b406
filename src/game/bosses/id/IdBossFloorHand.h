#pragma once

#include "game/enemies/hazards/Projectile.h"

/// A hand that runs over the ground, past the player and on. Its clip tells when it hurts, and when it is gone.
class IdBossFloorHand : public Projectile {
    COMPONENT(IdBossFloorHand, Projectile)
public:
    /// 1 is a hundred units a second.
    float speed = 1;
    Ref<Object> target;
    /// To the right, or negative to the left.
    float actualSpeed = 0;
    /// Where it hurts.
    Ref<Collider> handCollider;

    // For its clip.
    void EnableDamage();
    void DisableDamage();
    void DestroyOnAnimEnd() { object->Destroy(); }

    void FirstFrame() override;
    void Frame() override;
};
