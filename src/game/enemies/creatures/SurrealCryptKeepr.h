#pragma once

#include "game/enemies/behaviour/Enemy.h"

/// A wall that drifts across the screen from right to left, and hurries once it has seen the player.
class SurrealCryptKeepr : public Enemy {
    COMPONENT(SurrealCryptKeepr, Enemy)
public:
    float normalSpeed = 0.2f;
    float aggroSpeed = 4;
    float shakeAmount = 0.3f;
    Ref<AudioClip> noticeSound;
    /// It vanishes there.
    Ref<Collider> endTriggerArea;
    /// The first below it. They outlive it.
    Ref<ParticleSystem> particles;

    void OnNoticePlayer() override;
    void FirstFrame() override;
    void PhysicsStep() override;

private:
    void Vanish();
};
