#include "engine/physics/Physics.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/core/Object.h"
#include "engine/physics/Simulation.h"
#include "engine/physics/Space.h"
#include "engine/physics/Touches.h"

namespace {

/// Longer ways lose all precision.
constexpr float LongestWay = 1e5f;

/// The frame in which forms were last looked at.
int formFrame = -1;

void Update() {
    Space::Update(formFrame != Clock::FrameCount());
    formFrame = Clock::FrameCount();
}

bool IsWanted(const PlacedCollider& placed, LayerMask layers, Physics::Triggers triggers) {
    const Collider& collider = placed.collider;
    return layers.Has(placed.layer) && (triggers == Physics::Triggers::Included || !collider.isTrigger) && collider.IsRunning();
}

// The lists below are kept between calls, so that a query takes no memory but for its result.

struct Found {
    PlacedCollider* placed;
    Shape::Hit hit;

    /// By distance, then by age.
    bool operator<(const Found& other) const {
        return hit.fraction != other.hit.fraction ? hit.fraction < other.hit.fraction : placed->age < other.placed->age;
    }
    Physics::Hit Between(Vector2 from, Vector2 to) const {
        return {placed->collider, from + (to - from) * hit.fraction, hit.normal, Distance(from, to) * hit.fraction};
    }
};

const std::vector<Found>& FindAlong(Vector2 from, Vector2 to, LayerMask layers, Physics::Triggers triggers) {
    Update();
    static std::vector<Found> found;
    found.clear();
    for (PlacedCollider* each : Space::Along(from, to)) {
        Shape::Hit hit;
        if (IsWanted(*each, layers, triggers) && each->shape.IsHit(from, to, hit)) found.push_back({each, hit});
    }
    std::sort(found.begin(), found.end());
    return found;
}
}

std::vector<Ref<Collider>> Physics::OverlapCircle(Vector2 center, float radius, LayerMask layers, Triggers triggers) {
    std::vector<Ref<Collider>> found;
    OverlapCircle(found, center, radius, layers, triggers);
    return found;
}

void Physics::OverlapCircle(std::vector<Ref<Collider>>& found, Vector2 center, float radius, LayerMask layers, Triggers triggers) {
    found.clear();
    Update();
    static Shape circle;
    circle.Clear();
    circle.AddCircle({}, center, radius);
    Vector2 lowest, highest;
    if (!circle.FindBounds(lowest, highest)) return;

    static std::vector<PlacedCollider*> placed;
    placed.clear();
    for (PlacedCollider* each : Space::Near(lowest, highest)) {
        if (IsWanted(*each, layers, triggers) && each->shape.Overlaps(circle)) placed.push_back(each);
    }
    std::sort(placed.begin(), placed.end(), [](const PlacedCollider* a, const PlacedCollider* b) { return a->age < b->age; });
    for (PlacedCollider* each : placed) found.push_back(each->collider);
}

std::vector<Ref<Collider>> Physics::OverlapPoint(Vector2 point, LayerMask layers, Triggers triggers) { return OverlapCircle(point, 0, layers, triggers); }

Physics::Hit Physics::CastRay(Vector2 origin, Vector2 direction, float length, LayerMask layers, Triggers triggers) {
    const Vector2 end = origin + direction.Normalized() * std::clamp(length, 0.0f, LongestWay);
    const std::vector<Found>& found = FindAlong(origin, end, layers, triggers);
    return found.empty() ? Hit() : found.front().Between(origin, end);
}

std::vector<Physics::Hit> Physics::CastLine(Vector2 from, Vector2 to, LayerMask layers, Triggers triggers) {
    const std::vector<Found>& found = FindAlong(from, to, layers, triggers);
    std::vector<Hit> hits;
    hits.reserve(found.size());
    for (const Found& each : found) hits.push_back(each.Between(from, to));
    return hits;
}

void Physics::PrepareStep() { Simulation::Show(1); }

void Physics::Step() {
    Space::Update(true);
    Simulation::Step();
    // Colliders follow the bodies, and bodies those above them.
    Space::Update(false);
    Touches::Report();
}

void Physics::ShowBetweenSteps() { Simulation::Show(Clock::StepFraction()); }

void Physics::Reset() {
    Simulation::Reset();
    Space::Reset();
    Touches::Reset();
    formFrame = -1;
}
