#pragma once

#include <vector>

#include "engine/maths/Color.h"
#include "game/core/entities/DynamicEntity.h"

class Animator;
class AudioClip;
class Enemy;
class Hittable;
class Projectile;

/// One slash of the player's sword. It stays where it was struck, hits what it touches, and is gone when its animation
/// reaches the state "DeleteMe".
class PlayerSlash : public DynamicEntity {
    COMPONENT(PlayerSlash, DynamicEntity)
public:
    int damage = 1;
    float knockBack = 15;
    Ref<Object> hitParticle;
    Ref<Animator> anim;
    /// The player: whoever is hit is thrown away from him.
    Ref<Object> playerTransform;

    float SHAKE_AMOUNT = 1;
    float SHAKE_DURATION = 0.007f;
    /// While the camera shakes as much by itself, the slash adds nothing.
    float SHAKE_MAX_AMOUNT = 1;
    /// A slash that hits several things shakes the camera once.
    bool hasShakenOnce = false;

    /// The slash sends shots back.
    bool canDeflectProjectiles = false;
    Color canDeflectProjectilesColor;
    Ref<AudioClip> deflectSound;
    Ref<Object> deflectEffect;

    /// The slash has met something that reacts.
    bool hitSomething = false;

    /// The slashes of a combo look different.
    void SetSlashNum(int aType);
    void SetDamage(int aDamage) { damage = aDamage; }
    void SetPlayer(Ref<Object> aPlayer) { playerTransform = aPlayer; }
    void SetCanDeflectProjectiles(bool enable);
    void DestroyEarly();

    void FirstFrame() override;
    void Frame() override;
    void Destroyed() override;
    void TriggerEnter(Ref<Collider> other) override;

private:
    /// Each is hurt once, however many of its parts the blow reaches.
    std::vector<Ref<Hittable>> hurt;

    void Deflect(Ref<Projectile> projectile);
    void Hit(Ref<Hittable> hittable);
    void Shake();
};
