#pragma once

#include "game/core/entities/Hittable.h"

/// Sits until the player comes near, then runs off to one side until it reaches a hole in the hedge.
class RunSquirrel : public Hittable {
    COMPONENT(RunSquirrel, Hittable)
public:
    /// Run and Panic don't wait for the player.
    enum class Mode { Run, Still, Panic };

    Mode mode = Mode::Run;
    bool runLeft = false;
    /// Chosen at the start.
    bool randomDirection = false;
    /// While it sits, it looks the other way.
    bool faceOpposite = false;
    // Units a second.
    float runSpeed = 1;
    float postHitSpeed = 1.5f;
    float currentSpeed = 1;
    bool isMoving = true;
    /// How near the player may come. A wide screen has a range of its own.
    float startRunRange = 5;
    float landscapeStartRunRange = 15;
    float originalRunRange = 5;
    Ref<Object> player;
    Ref<SpriteRenderer> renderer;

    void SetRun(bool isRunning);
    /// It has seen something dreadful.
    void Panic();
    void CheckAndDespawn(Ref<Collider> collider);
    void OnScreenReorient();

    bool TakeDamage(int damage) override;
    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;
    void TriggerEnter(Ref<Collider> other) override { CheckAndDespawn(other); }
    void ContactBegin(Ref<Collider> other) override { CheckAndDespawn(other); }
};
