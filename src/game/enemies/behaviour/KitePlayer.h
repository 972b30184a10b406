#pragma once

#include "engine/core/Component.h"

class Body;
class Enemy;

/// Keeps its object at a distance from the player: it backs off from him and follows him.
class KitePlayer : public Component {
    COMPONENT(KitePlayer, Component)
public:
    bool active = true;
    bool onlyIfEnemyNotice = true;
    float targetDistance = 5;
    /// By so much the distance may be wrong.
    float targetDistanceThreshold = 0.5f;
    // Forces.
    float moveSpeed = 1;
    /// The force while it is slow, and the speed that is left when it slows down.
    float slowSpeed = 0.5f;
    /// -1: not used yet.
    float currentSpeed = -1;
    float slowSpeedDuration = 1;
    /// The player.
    Ref<Object> target;
    Ref<Body> myBody;
    /// The enemy on this object, if there is one.
    Ref<Enemy> enemy;

    void SetActive(bool aActive) { active = aActive; }
    /// Makes its object slow for a moment, as after a shot.
    void Slow();
    void Kite();

    void FirstFrame() override;
    void PhysicsStep() override { Kite(); }

private:
    TimedState isSlow;
};
