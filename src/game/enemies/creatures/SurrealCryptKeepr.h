#pragma once

#include "game/enemies/behaviour/Enemy.h"

/// The crypt keeper of the surreal world: a wall that drifts across the screen from right to left, and hurries once it has seen the player.
class SurrealCryptKeepr : public Enemy {
    COMPONENT(SurrealCryptKeepr, Enemy)
public:
    float normalSpeed = 0.2f;
    float aggroSpeed = 4;
    float shakeAmount = 0.3f;
    Ref<AudioClip> noticeSound;
    /// Where its street ends. There it falls, and vanishes once nobody sees it.
    Ref<Collider> endTriggerArea;
    /// The first particles below the crypt keeper, which outlive it.
    Ref<ParticleSystem> particles;

    /// Notices the player wherever he is, for areas that tell of him.
    void Wake();
    void OnNoticePlayer() override;
    void OnDealDamage() override;
    void FirstFrame() override;
    void PhysicsStep() override;

private:
    /// It has seen the player. From then on it runs, whether he follows or lets it pass.
    bool isAwake = false;
    bool isFalling = false;
    void Fall();
    void Vanish();
};
