#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/physics/Shape.h"

class Collider;
class Object;
class b2Body;
class b2DynamicTree;
class b2Fixture;
struct PlacedBody;
struct TouchPair;

/// A collider that takes part, with what the modules of physics keep about it.
struct PlacedCollider {
    Collider& collider;
    Object& object;
    /// Rises with the time at which it entered the game.
    uint32_t age;

    // As last seen.
    Shape shape;
    uint64_t form = 0;
    int layer = 0;
    bool isTrigger = false;
    /// Someone listens to its touches.
    bool isHeard = false;

    /// None: it stands still for the simulation.
    PlacedBody* body = nullptr;
    /// A solid one's counterpart in the simulation, and where that lies as seen from its body.
    std::vector<b2Fixture*> fixtures;
    Matrix poseOnBody;
    b2Body* ground = nullptr;

    /// Those near enough to touch soon, and those that the simulation has seen touching.
    std::vector<TouchPair*> pairs;

    b2DynamicTree* tree = nullptr;
    int treeNode = -1;
    Vector2 lowest, highest;
    uint32_t place = 0;
    uint32_t checkPlace = 0;
    bool isWaitingForCheck = false;
    /// Switched off or destroyed. What it touched is still known.
    bool isHidden = true;
};

/// Knows where all colliders are, and keeps up with their objects. Only physics uses it.
class Space {
public:
    /// Colliders are placed when someone next needs to know, so those that come and go in between cost nothing.
    static void Add(Collider& collider);
    static void Remove(Collider& collider);
    /// It was destroyed: nothing of it stays.
    static void Forget(Collider& collider);
    static void Reset();

    /// Takes in everything that has moved or changed since the last time. Changes of form, which nobody announces, are
    /// looked for with `formsToo`.
    static void Update(bool formsToo);

    /// All whose surroundings meet the box or the line; some may be a little off. The list is good until the next call.
    static const std::vector<PlacedCollider*>& Near(Vector2 lowest, Vector2 highest);
    static const std::vector<PlacedCollider*>& Along(Vector2 from, Vector2 to);
    static const std::vector<PlacedCollider*>& Around(const PlacedCollider& placed);
    static bool AreNear(const PlacedCollider& a, const PlacedCollider& b);

    /// Bodies above these have come or gone.
    static void FollowAll(const std::vector<Ref<Collider>>& colliders);

private:
    static void Place(Collider& collider);
    /// Brings one in line with its own values, or with its object.
    static void FollowForm(PlacedCollider& placed);
    static void Follow(PlacedCollider& placed, bool hasNewForm);
    /// True when its surroundings are new.
    static bool MoveInTree(PlacedCollider& placed);
    /// Takes it out of sight; it may come back.
    static void Hide(PlacedCollider& placed);
};
