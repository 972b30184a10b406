#include "engine/physics/Touches.h"

#include <algorithm>
#include <utility>

#include "engine/core/Layers.h"
#include "engine/core/SwapList.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Simulation.h"
#include "engine/physics/Space.h"

/// Two colliders that touch, or may soon.
struct TouchPair {
    /// The older one first. Not to be looked at once the pair is gone.
    PlacedCollider* colliders[2];
    /// Theirs; calls go by it.
    std::pair<uint32_t, uint32_t> ages;
    /// Where each collider lists the pair.
    uint32_t places[2] = {0, 0};
    /// Contacts between their parts that the simulation knows of, and whether there was one since the last report: a fast
    /// thing may come and go within a step.
    int contacts = 0;
    bool hasMet = false;
    /// What our own test says.
    bool overlaps = false;

    bool touches = false;
    bool isTrigger = false;
    /// Who has been told that it began.
    bool isTold[2] = {false, false};
    /// Who hears of an end first, even if they touch by now.
    bool isRenewed[2] = {false, false};
    /// Who hears of the beginning in this report, and of no stay.
    bool isNew[2] = {false, false};
    bool isActive = false;
    bool isGone = false;

    bool IsReported() const { return isTold[0] || isTold[1]; }
    /// A trigger that is switched off keeps in mind who was inside, and compares when it is back.
    bool IsKeptInMind(int side) const { return isTrigger && colliders[side]->isHidden && colliders[side]->isTrigger; }
};

namespace {

struct Calls {
    Life::TouchCall trigger;
    Life::TouchCall contact;
};
constexpr Calls Beginning{{&Component::TriggerEnter, "TriggerEnter"}, {&Component::ContactBegin, "ContactBegin"}};
constexpr Calls Lasting{{&Component::TriggerStay, "TriggerStay"}, {&Component::ContactStay, "ContactStay"}};
constexpr Calls Ending{{&Component::TriggerLeave, "TriggerLeave"}, {&Component::ContactEnd, "ContactEnd"}};

/// Pairs that touch or have been reported.
std::vector<TouchPair*> active;
/// Pairs that are gone; a report may still be walking over them.
std::vector<TouchPair*> gone;
std::vector<PlacedCollider*> waitingForCheck;
bool hasNewActive = false;

void Tell(Collider& collider, Collider& other, const Calls& calls, bool isTrigger) {
    Object& object = *collider.object;
    const Life::TouchCall& call = isTrigger ? calls.trigger : calls.contact;
    // The body is looked up first: the call may move the collider elsewhere.
    const Ref<Body> body = isTrigger ? nullptr : collider.GetBody();
    Life::CallTouch(object, call, other);
    if (body && body->object != object) Life::CallTouch(*body->object, call, other);
}

/// Such pairs are skipped, also when a call has just destroyed a side: they say farewell once it has been disabled.
bool IsAnyLeaving(const TouchPair& pair) { return Life::IsLeaving(pair.colliders[0]->collider) || Life::IsLeaving(pair.colliders[1]->collider); }

bool IsOlder(const TouchPair* a, const TouchPair* b) { return a->ages < b->ages; }

TouchPair* Find(const PlacedCollider& a, const PlacedCollider& b) {
    const auto& pairs = a.pairs.size() < b.pairs.size() ? a.pairs : b.pairs;
    const auto found = std::find_if(pairs.begin(), pairs.end(), [&](const TouchPair* pair) {
        return (pair->colliders[0] == &a && pair->colliders[1] == &b) || (pair->colliders[0] == &b && pair->colliders[1] == &a);
    });
    return found == pairs.end() ? nullptr : *found;
}

TouchPair& Make(PlacedCollider& a, PlacedCollider& b) {
    auto* const pair = a.age < b.age ? new TouchPair{{&a, &b}, {a.age, b.age}} : new TouchPair{{&b, &a}, {b.age, a.age}};
    for (int side = 0; side < 2; ++side) {
        std::vector<TouchPair*>& pairs = pair->colliders[side]->pairs;
        pair->places[side] = static_cast<uint32_t>(pairs.size());
        pairs.push_back(pair);
    }
    return *pair;
}

void Drop(TouchPair& pair) {
    for (int side = 0; side < 2; ++side) {
        // The last one takes its place: a wide area has many pairs.
        std::vector<TouchPair*>& pairs = pair.colliders[side]->pairs;
        TouchPair* const last = pairs.back();
        last->places[last->colliders[0] == pair.colliders[side] ? 0 : 1] = pair.places[side];
        pairs[pair.places[side]] = last;
        pairs.pop_back();
    }
    pair.isGone = true;
    gone.push_back(&pair);
}

void Activate(TouchPair& pair) {
    if (pair.isActive) return;
    pair.isActive = true;
    hasNewActive = true;
    active.push_back(&pair);
}

/// Without a body, an object and what stands below it are one thing, as they are with one.
bool AreFamily(const PlacedCollider& a, const PlacedCollider& b) { return !a.body && !b.body && (a.object.IsInside(b.object) || b.object.IsInside(a.object)); }
}

bool Touches::MayMeet(const PlacedCollider& a, const PlacedCollider& b) { return Layers::Meet(a.layer, b.layer) && !(a.body && a.body == b.body); }

bool Touches::IsHeard(const PlacedCollider& placed) {
    return Life::HearsTouch(placed.object) || (!placed.isTrigger && placed.body && Life::HearsTouch(placed.body->object));
}

void Touches::LookAround(PlacedCollider& placed) {
    const std::vector<TouchPair*> old = placed.pairs;
    for (TouchPair* pair : old) {
        if (!pair->isActive && !Space::AreNear(*pair->colliders[0], *pair->colliders[1])) Drop(*pair);
    }
    for (PlacedCollider* other : Space::Around(placed)) {
        // Walls touch walls everywhere, and nobody wants to know.
        if (other == &placed || !(placed.isHeard || other->isHeard)) continue;
        if (Simulation::ReportsTouch(placed, *other) || !MayMeet(placed, *other) || Find(placed, *other)) continue;
        Make(placed, *other);
    }
}

void Touches::Check(PlacedCollider& placed) {
    if (placed.isWaitingForCheck) return;
    placed.isWaitingForCheck = true;
    AddTo(waitingForCheck, &PlacedCollider::checkPlace, placed);
}

void Touches::Renew(PlacedCollider& placed) {
    for (TouchPair* pair : placed.pairs) {
        const bool isTrigger = pair->colliders[0]->isTrigger || pair->colliders[1]->isTrigger;
        if (isTrigger != pair->isTrigger) pair->isRenewed[0] = pair->isRenewed[1] = true;
    }
}

void Touches::Part(PlacedCollider& placed) {
    if (placed.isWaitingForCheck) RemoveFrom(waitingForCheck, &PlacedCollider::checkPlace, placed);
    placed.isWaitingForCheck = false;
    const std::vector<TouchPair*> pairs = placed.pairs;
    for (TouchPair* pair : pairs) {
        if (!pair->IsReported()) {
            Drop(*pair);
            continue;
        }
        pair->touches = pair->overlaps = pair->hasMet = false;
        for (int side = 0; side < 2; ++side) pair->isRenewed[side] |= !pair->IsKeptInMind(side);
    }
}

void Touches::Begin(PlacedCollider& a, PlacedCollider& b) {
    TouchPair* pair = Find(a, b);
    if (!pair) pair = &Make(a, b);
    ++pair->contacts;
    pair->hasMet = true;
    Activate(*pair);
}

void Touches::End(PlacedCollider& a, PlacedCollider& b) {
    if (TouchPair* const pair = Find(a, b)) --pair->contacts;
}

namespace {

void Tell(const TouchPair& pair, int side, const Calls& calls) {
    Tell(pair.colliders[side]->collider, pair.colliders[1 - side]->collider, calls, pair.isTrigger);
}

// Any call may take either side away, so each looks anew. Most pairs have nothing to tell, and it takes one look to see that:
// hundreds of trees stand in wide areas for ever.

void TellEnd(TouchPair& pair) {
    if (pair.touches && !pair.isRenewed[0] && !pair.isRenewed[1]) return;
    for (int side = 0; side < 2; ++side) {
        if (pair.isGone || IsAnyLeaving(pair)) return;
        if (pair.IsKeptInMind(side)) continue;
        const bool hasEnded = std::exchange(pair.isRenewed[side], false) || !pair.touches;
        if (hasEnded && std::exchange(pair.isTold[side], false)) Tell(pair, side, Ending);
    }
}

void TellBeginning(TouchPair& pair) {
    if (pair.isTold[0] && pair.isTold[1]) {
        pair.isNew[0] = pair.isNew[1] = false;
        return;
    }
    for (int side = 0; side < 2; ++side) {
        if (pair.isGone || !pair.touches || IsAnyLeaving(pair)) return;
        pair.isNew[side] = !pair.isTold[side];
        if (!pair.isNew[side]) continue;
        pair.isTold[side] = true;
        Tell(pair, side, Beginning);
    }
}

bool HearsStay(const PlacedCollider& placed) { return Life::HearsStay(placed.object) || (placed.body && Life::HearsStay(placed.body->object)); }

void TellStay(TouchPair& pair) {
    for (int side = 0; side < 2; ++side) {
        if (pair.isGone || !pair.touches) return;
        if (!pair.isTold[side] || std::exchange(pair.isNew[side], false) || !HearsStay(*pair.colliders[side])) continue;
        if (IsAnyLeaving(pair)) return;
        Tell(pair, side, Lasting);
    }
}

bool Overlap(const TouchPair& pair) {
    const PlacedCollider &a = *pair.colliders[0], &b = *pair.colliders[1];
    const bool isNear =
        !a.isHidden && !b.isHidden && a.lowest.x <= b.highest.x && b.lowest.x <= a.highest.x && a.lowest.y <= b.highest.y && b.lowest.y <= a.highest.y;
    return isNear && Touches::MayMeet(a, b) && !AreFamily(a, b) && a.shape.Overlaps(b.shape);
}

void FreeGone() {
    if (gone.empty()) return;
    std::erase_if(active, [](const TouchPair* pair) { return pair->isGone; });
    for (const TouchPair* pair : gone) delete pair;
    gone.clear();
}

/// Finds out which pairs touch now.
void UpdateActive() {
    for (PlacedCollider* placed : std::exchange(waitingForCheck, {})) {
        placed->isWaitingForCheck = false;
        for (TouchPair* pair : placed->pairs) {
            pair->overlaps = !Simulation::ReportsTouch(*pair->colliders[0], *pair->colliders[1]) && Overlap(*pair);
            if (pair->overlaps) Activate(*pair);
        }
    }
    if (std::exchange(hasNewActive, false)) {
        std::sort(active.begin(), active.end(), IsOlder);
    }
    for (TouchPair* pair : active) {
        pair->touches = pair->overlaps || pair->contacts > 0 || pair->hasMet;
        pair->hasMet = false;
    }
}
}

void Touches::Report() {
    FreeGone();
    UpdateActive();

    // The calls may change all lists but this one.
    const std::vector<TouchPair*> round = active;
    for (TouchPair* pair : round) TellEnd(*pair);
    for (TouchPair* pair : round) {
        if (pair->isGone || !pair->touches) continue;
        if (!pair->IsReported()) pair->isTrigger = pair->colliders[0]->isTrigger || pair->colliders[1]->isTrigger;
        TellBeginning(*pair);
    }
    for (TouchPair* pair : round) TellStay(*pair);

    FreeGone();
    std::erase_if(active, [](TouchPair* pair) {
        pair->isActive = pair->touches || pair->IsReported();
        return !pair->isActive;
    });
}

void Touches::SayFarewell(PlacedCollider& placed) {
    std::vector<TouchPair*> pairs = placed.pairs;
    std::sort(pairs.begin(), pairs.end(), IsOlder);
    for (TouchPair* pair : pairs) {
        for (int side = 0; side < 2; ++side) {
            if (!pair->isGone && std::exchange(pair->isTold[side], false)) Tell(*pair, side, Ending);
        }
        if (!pair->isGone) Drop(*pair);
    }
}

void Touches::Reset() {
    FreeGone();
    active.clear();
}
