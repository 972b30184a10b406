#pragma once

#include "game/core/entities/Hittable.h"

/// A squirrel that runs off to one side until it reaches a hole in the hedge: when the player comes near, or at once.
class RunSquirrel : public Hittable {
    COMPONENT(RunSquirrel, Hittable)
public:
    /// Still: it sits and waits for the player. Run: it runs at once. Panic: it runs at once, and as fast as after a hit.
    enum class Mode { Run, Still, Panic };

    Mode mode = Mode::Run;
    bool runLeft = false;
    /// The side it runs to is chosen at the start.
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
    /// Makes it run at once, as fast as after a hit: it has seen something dreadful.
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
