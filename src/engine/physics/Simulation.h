#pragma once

#include <cstdint>
#include <vector>

#include "engine/maths/Matrix.h"

class Body;
class Object;
class b2Body;
class b2Joint;
struct PlacedCollider;

/// A body that takes part, and how its object is shown between two steps. Places are local to the object's parent, so a
/// moving parent carries the body along.
struct PlacedBody {
    Body& body;
    Object& object;
    b2Body* simulated = nullptr;
    /// Holds one that keeps its y.
    b2Joint* rail = nullptr;
    std::vector<PlacedCollider*> colliders;
    bool isDynamic = false;
    bool needsMass = true;
    /// Someone listens to what the body's colliders touch.
    bool isHeard = false;
    uint32_t place = 0;

    /// Before and after the last step.
    Vector2 from, to;
    Quaternion rotation;
    /// Degrees turned by the last step.
    float turned = 0;
    /// What the object was last given. When it has another place now, that was set by code.
    Vector2 shown;
    Quaternion shownRotation;
    /// From the scene to the object, leaving its size alone.
    Matrix toBody;
};

/// Moves bodies with Box2D. Only physics uses it.
class Simulation {
public:
    /// Bodies are placed by the next update, like colliders.
    static void Add(Body& body);
    static void Remove(Body& body);
    static void Reset();

    static void PlaceNewBodies();
    /// Takes over where an object stands now, if it has a body.
    static void Follow(const Object& object);

    /// Gives a collider to its nearest body; false when it had the same before.
    static bool Join(PlacedCollider& collider);
    static void Leave(PlacedCollider& collider);
    /// Makes a solid collider's counterpart, or makes it anew after a change.
    static void Build(PlacedCollider& collider, bool hasNewForm);
    static void Demolish(PlacedCollider& collider);
    /// Its layer has changed.
    static void Refilter(PlacedCollider& collider);
    /// Whether the simulation finds out itself when these two touch.
    static bool ReportsTouch(const PlacedCollider& a, const PlacedCollider& b);

    static void Step();
    /// Shows all bodies between their last two places; 1 is the newer one.
    static void Show(float fraction);

private:
    static void Place(Body& body);
    static void Follow(PlacedBody& placed);
    static void PushValues(PlacedBody& placed);
    static void PullPlace(PlacedBody& placed, Vector2 oldPosition, float oldAngle);
    static void SetRail(PlacedBody& placed);
    static void SetMass(PlacedBody& placed);
};
