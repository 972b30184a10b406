#pragma once

#include "engine/core/Component.h"

struct PlacedBody;

/// Makes an object, with the colliders on it and below it, move by the simulation.
///
/// Setting the object's position is a teleport: the velocity stays. Between physics steps the object is shown on its
/// way from one step's place to the next, unless `smooth` is off; setting the position it already has changes nothing, so
/// that code may hold it within bounds in every frame.
class Body : public Component {
    COMPONENT(Body, Component)
public:
    enum class Kind { Dynamic, Kinematic, Static };

    Kind kind = Kind::Dynamic;
    float mass = 1;
    /// Each step divides the velocity by 1 + drag x step time.
    float drag = 0;
    float angularDrag = 0.05f;
    float gravityScale = 0;
    bool canTurn = false;
    /// Whatever pushes it, it moves along x only.
    bool keepsY = false;
    bool smooth = true;

    /// Units a second; may be set at any time.
    Vector2 velocity;
    /// Degrees a second.
    float turnVelocity = 0;

    /// Acts during the next physics step; several add up. A step changes the velocity by force x step time / mass.
    /// Forces and impulses move dynamic bodies only.
    void AddForce(Vector2 force);
    /// The force turns with the body.
    void AddRelativeForce(Vector2 force);
    /// Changes the velocity by impulse / mass at once.
    void AddImpulse(Vector2 impulse);
    /// Its velocity before the last step; in ContactBegin, the one it had before the impact.
    Vector2 VelocityBefore() const { return velocityBefore; }

    void Enabled() override;
    void Disabled() override;

private:
    friend class Simulation;

    /// No lighter than the simulation bears.
    float UsedMass() const;

    Vector2 force;
    Vector2 velocityBefore;
    PlacedBody* placed = nullptr;
    /// Place among those that wait for the simulation.
    uint32_t waitingPlace = 0;
};
