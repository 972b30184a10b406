#include "engine/physics/Space.h"

#include <box2d/b2_dynamic_tree.h>

#include <algorithm>
#include <memory>
#include <utility>

#include "engine/core/MovedObjects.h"
#include "engine/core/SwapList.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Simulation.h"
#include "engine/physics/Touches.h"

namespace {

/// Find colliders by place. Each has some room around it there, so that most moves change nothing. Wide ones have a tree of
/// their own: among small ones they would make every search cross most of it.
std::unique_ptr<b2DynamicTree> smallOnes, wideOnes;
constexpr float Wide = 10;

std::vector<Collider*> waiting;
std::vector<PlacedCollider*> placedColliders;
std::vector<PlacedCollider*> found;

/// Takes what a tree reports.
struct Finder {
    const b2DynamicTree& tree;

    bool QueryCallback(int node) const {
        found.push_back(static_cast<PlacedCollider*>(tree.GetUserData(node)));
        return true;
    }
    float RayCastCallback(const b2RayCastInput& input, int node) const {
        QueryCallback(node);
        return input.maxFraction;
    }
};

const std::vector<PlacedCollider*>& FindIn(const b2AABB& box) {
    found.clear();
    for (const b2DynamicTree* tree : {smallOnes.get(), wideOnes.get()}) {
        if (!tree) continue;
        Finder finder{*tree};
        tree->Query(&finder, box);
    }
    return found;
}

void LeaveTree(PlacedCollider& placed) {
    if (placed.treeNode >= 0) placed.tree->DestroyProxy(placed.treeNode);
    placed.treeNode = -1;
}
}

void Space::Add(Collider& collider) { AddTo(waiting, &Collider::waitingPlace, collider); }

void Space::Remove(Collider& collider) {
    if (!std::exchange(collider.isPlaced, false)) return RemoveFrom(waiting, &Collider::waitingPlace, collider);
    Hide(*collider.placed);
    Simulation::Leave(*collider.placed);
    RemoveFrom(placedColliders, &PlacedCollider::place, *collider.placed);
}

void Space::Forget(Collider& collider) {
    // Taken off the collider first: a listener of the farewell may move the collider out of the destroyed tree, and then it is
    // placed anew.
    const std::unique_ptr<PlacedCollider> placed(std::exchange(collider.placed, nullptr));
    if (placed) Touches::SayFarewell(*placed);
}

void Space::Reset() {
    smallOnes.reset();
    wideOnes.reset();
}

void Space::Place(Collider& collider) {
    if (!collider.placed) collider.placed = new PlacedCollider{.collider = collider, .object = *collider.object, .age = collider.Age()};
    collider.isPlaced = true;
    AddTo(placedColliders, &PlacedCollider::place, *collider.placed);
    MovedObjects::Watch(*collider.object);
    FollowForm(*collider.placed);
}

void Space::Hide(PlacedCollider& placed) {
    placed.isHidden = true;
    Simulation::Demolish(placed);
    Touches::Part(placed);
    LeaveTree(placed);
    placed.form = 0;
}

void Space::Update(bool formsToo) {
    Simulation::PlaceNewBodies();
    // Bodies first: where a collider lies on its body depends on both.
    const std::vector<Ref<Object>> moved = MovedObjects::Take();
    for (const Ref<Object>& object : moved) Simulation::Follow(*object);
    while (!waiting.empty()) {
        Collider& collider = *waiting.back();
        waiting.pop_back();
        Place(collider);
    }
    if (formsToo) {
        // By number: a warning about a bad outline may have listeners who change the list.
        for (size_t i = 0; i < placedColliders.size(); ++i) FollowForm(*placedColliders[i]);
    }
    for (const Ref<Object>& object : moved) FollowAll(object->GetAll<Collider>());
}

void Space::FollowAll(const std::vector<Ref<Collider>>& colliders) {
    for (const Ref<Collider>& each : colliders) {
        if (each->isPlaced && each->IsRunning() && each->object->IsActiveInScene()) Follow(*each->placed, false);
    }
}

void Space::FollowForm(PlacedCollider& placed) {
    const Collider& collider = placed.collider;
    // What was destroyed, or stands below something destroyed, takes no part from now on, though it is still there.
    const uint64_t form = collider.IsRunning() ? collider.FormNumber() << 2 | uint64_t{collider.isTrigger} << 1 | 1 : 0;
    if (placed.form == form) return;
    if (form == 0) return Hide(placed);
    placed.form = form;
    placed.isHidden = false;
    placed.isTrigger = collider.isTrigger;
    Touches::Renew(placed);
    Follow(placed, true);
}

void Space::Follow(PlacedCollider& placed, bool hasNewForm) {
    const Matrix& pose = placed.object.World();
    bool hasNewNeighbours = Simulation::Join(placed) || hasNewForm;
    if (const int layer = placed.object.GetLayer(); layer != placed.layer) {
        placed.layer = layer;
        Simulation::Refilter(placed);
        hasNewNeighbours = true;
    }
    if (const bool hears = Touches::IsHeard(placed); hears != placed.isHeard) {
        placed.isHeard = hears;
        hasNewNeighbours = true;
    }

    placed.shape.Clear();
    placed.collider.Cover(placed.shape, pose);
    Simulation::Build(placed, hasNewForm);
    hasNewNeighbours |= MoveInTree(placed);
    if (hasNewNeighbours) Touches::LookAround(placed);
    Touches::Check(placed);
}

bool Space::MoveInTree(PlacedCollider& placed) {
    const Vector2 old = placed.lowest;
    const bool wasThere = placed.treeNode >= 0;
    if (!placed.shape.FindBounds(placed.lowest, placed.highest)) {
        LeaveTree(placed);
        return wasThere;
    }
    const Vector2 size = placed.highest - placed.lowest;
    std::unique_ptr<b2DynamicTree>& fitting = std::max(size.x, size.y) > Wide ? wideOnes : smallOnes;
    if (placed.tree != fitting.get()) LeaveTree(placed);
    const b2AABB box{ToBox2D(placed.lowest), ToBox2D(placed.highest)};
    if (placed.treeNode >= 0) {
        // Room is left where it is heading, unless it has just jumped there.
        const Vector2 way = placed.lowest - old;
        return placed.tree->MoveProxy(placed.treeNode, box, ToBox2D(way.SquaredLength() < 1 ? way : Vector2()));
    }
    if (!fitting) fitting = std::make_unique<b2DynamicTree>();
    placed.tree = fitting.get();
    placed.treeNode = placed.tree->CreateProxy(box, &placed);
    return true;
}

const std::vector<PlacedCollider*>& Space::Near(Vector2 lowest, Vector2 highest) { return FindIn({ToBox2D(lowest), ToBox2D(highest)}); }

const std::vector<PlacedCollider*>& Space::Along(Vector2 from, Vector2 to) {
    // The tree can't look along a line without length.
    if (from == to) return Near(from, from);
    found.clear();
    for (const b2DynamicTree* tree : {smallOnes.get(), wideOnes.get()}) {
        if (!tree) continue;
        Finder finder{*tree};
        tree->RayCast(&finder, b2RayCastInput{ToBox2D(from), ToBox2D(to), 1});
    }
    return found;
}

const std::vector<PlacedCollider*>& Space::Around(const PlacedCollider& placed) {
    if (placed.treeNode < 0) {
        found.clear();
        return found;
    }
    return FindIn(placed.tree->GetFatAABB(placed.treeNode));
}

bool Space::AreNear(const PlacedCollider& a, const PlacedCollider& b) {
    return a.treeNode >= 0 && b.treeNode >= 0 && b2TestOverlap(a.tree->GetFatAABB(a.treeNode), b.tree->GetFatAABB(b.treeNode));
}
