#include "engine/physics/Touches.h"

#include <algorithm>
#include <utility>

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Layers.h"
#include "engine/physics/Simulation.h"
#include "engine/physics/Space.h"

/// Two colliders that touch, or may soon.
struct TouchPair {
    /// The older one first. Not to be looked at once the pair is gone.
    PlacedCollider* colliders[2];
    /// Theirs; calls go by it.
    std::pair<uint32_t, uint32_t> ages;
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
    bool isNew = false;
    bool isRenewed = false;
    bool isActive = false;
    bool isGone = false;

    bool IsReported() const { return isTold[0] || isTold[1]; }
};

namespace {

struct Calls {
    Life::TouchCall trigger;
    Life::TouchCall contact;
};
constexpr Calls Beginning{{&Component::TriggerEnter, "TriggerEnter"}, {&Component::ContactBegin, "ContactBegin"}};
constexpr Calls Lasting{{&Component::TriggerStay, "TriggerStay"}, {&Component::ContactStay, "ContactStay"}};
constexpr Calls Ending{{&Component::TriggerLeave, "TriggerLeave"}, {&Component::ContactEnd, "ContactEnd"}};

/// A touch that ended because a collider went away.
struct Parting {
    Collider* colliders[2];
    std::pair<uint32_t, uint32_t> ages;
    bool isTrigger;
    bool isTold[2];
};

/// Pairs that touch or have been reported.
std::vector<TouchPair*> active;
/// Pairs that are gone; a report may still be walking over them.
std::vector<TouchPair*> gone;
std::vector<PlacedCollider*> waitingForCheck;
std::vector<Parting> partings;
bool hasNewActive = false;

void Tell(Collider& collider, Collider& other, const Calls& calls, bool isTrigger) {
    Object& object = *collider.object;
    const Life::TouchCall& call = isTrigger ? calls.trigger : calls.contact;
    // The body is looked up first: the call may move the collider elsewhere.
    const Ref<Body> body = isTrigger ? nullptr : collider.GetBody();
    Life::CallTouch(object, call, other);
    if (body && body->object != object) Life::CallTouch(*body->object, call, other);
}

/// Pairs with a destroyed side are skipped, also when the first call destroyed it.
bool IsAnyLeaving(Collider* const (&colliders)[2]) { return Life::IsLeaving(*colliders[0]) || Life::IsLeaving(*colliders[1]); }

TouchPair* Find(const PlacedCollider& a, const PlacedCollider& b) {
    const auto& pairs = a.pairs.size() < b.pairs.size() ? a.pairs : b.pairs;
    const auto found = std::find_if(pairs.begin(), pairs.end(), [&](const TouchPair* pair) {
        return (pair->colliders[0] == &a && pair->colliders[1] == &b) || (pair->colliders[0] == &b && pair->colliders[1] == &a);
    });
    return found == pairs.end() ? nullptr : *found;
}

TouchPair& Make(PlacedCollider& a, PlacedCollider& b) {
    auto* const pair = a.age < b.age ? new TouchPair{{&a, &b}, {a.age, b.age}} : new TouchPair{{&b, &a}, {b.age, a.age}};
    a.pairs.push_back(pair);
    b.pairs.push_back(pair);
    return *pair;
}

void Drop(TouchPair& pair) {
    for (PlacedCollider* each : pair.colliders) std::erase(each->pairs, &pair);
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
bool AreFamily(const PlacedCollider& a, const PlacedCollider& b) {
    return !a.body && !b.body && (a.object.IsInside(b.object) || b.object.IsInside(a.object));
}
}

bool Touches::MayMeet(const PlacedCollider& a, const PlacedCollider& b) {
    return Layers::Meet(a.layer, b.layer) && !(a.body && a.body == b.body);
}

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
    waitingForCheck.push_back(&placed);
}

void Touches::Renew(PlacedCollider& placed) {
    for (TouchPair* pair : placed.pairs) pair->isRenewed = pair->IsReported();
}

void Touches::Part(PlacedCollider& placed) {
    if (placed.isWaitingForCheck) std::erase(waitingForCheck, &placed);
    placed.isWaitingForCheck = false;
    while (!placed.pairs.empty()) {
        TouchPair& pair = *placed.pairs.back();
        if (pair.IsReported()) {
            partings.push_back({{&pair.colliders[0]->collider, &pair.colliders[1]->collider}, pair.ages, pair.isTrigger, {pair.isTold[0], pair.isTold[1]}});
        }
        Drop(pair);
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

/// Tells those sides of a pair that don't know yet that it began, or that it ended.
void TellChange(TouchPair& pair, bool began) {
    if (pair.isGone) return;
    Collider* const colliders[]{&pair.colliders[0]->collider, &pair.colliders[1]->collider};
    for (int side = 0; side < 2; ++side) {
        if (pair.isTold[side] == began) continue;
        // The first call may have taken either away.
        if (pair.isGone || IsAnyLeaving(colliders)) return;
        pair.isTold[side] = began;
        Tell(*colliders[side], *colliders[1 - side], began ? Beginning : Ending, pair.isTrigger);
    }
}

void TellStay(const TouchPair& pair) {
    if (pair.isGone) return;
    Collider* const colliders[]{&pair.colliders[0]->collider, &pair.colliders[1]->collider};
    for (int side = 0; side < 2; ++side) {
        if (pair.isGone || IsAnyLeaving(colliders)) return;
        if (pair.isTold[side]) Tell(*colliders[side], *colliders[1 - side], Lasting, pair.isTrigger);
    }
}

void TellParting(const Parting& parting) {
    for (int side = 0; side < 2; ++side) {
        if (parting.isTold[side]) Tell(*parting.colliders[side], *parting.colliders[1 - side], Ending, parting.isTrigger);
    }
}

bool Overlap(const TouchPair& pair) {
    const PlacedCollider &a = *pair.colliders[0], &b = *pair.colliders[1];
    const bool isNear = a.lowest.x <= b.highest.x && b.lowest.x <= a.highest.x && a.lowest.y <= b.highest.y && b.lowest.y <= a.highest.y;
    return isNear && Touches::MayMeet(a, b) && !AreFamily(a, b) && a.shape.Overlaps(b.shape);
}

void FreeGone() {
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
        std::sort(active.begin(), active.end(), [](const TouchPair* a, const TouchPair* b) { return a->ages < b->ages; });
    }
    for (TouchPair* pair : active) {
        pair->touches = pair->overlaps || pair->contacts > 0 || pair->hasMet;
        pair->hasMet = false;
    }
}

void TellPartings() {
    std::vector<Parting> round = std::exchange(partings, {});
    std::stable_sort(round.begin(), round.end(), [](const Parting& a, const Parting& b) { return a.ages < b.ages; });
    for (const Parting& each : round) {
        // Destroyed ones say farewell later, once they have been disabled.
        if (IsAnyLeaving(each.colliders)) partings.push_back(each);
        else TellParting(each);
    }
}
}

void Touches::Report() {
    FreeGone();
    UpdateActive();
    TellPartings();

    // The calls may change all lists but this one.
    const std::vector<TouchPair*> round = active;
    for (TouchPair* pair : round) {
        if (pair->IsReported() && (!pair->touches || pair->isRenewed)) TellChange(*pair, false);
        pair->isRenewed = false;
    }
    for (TouchPair* pair : round) {
        pair->isNew = pair->touches && !pair->IsReported();
        if (!pair->isNew || pair->isGone) continue;
        pair->isTrigger = pair->colliders[0]->isTrigger || pair->colliders[1]->isTrigger;
        TellChange(*pair, true);
    }
    for (TouchPair* pair : round) {
        if (pair->touches && !pair->isNew) TellStay(*pair);
    }

    FreeGone();
    std::erase_if(active, [](TouchPair* pair) {
        pair->isActive = pair->touches || pair->IsReported();
        return !pair->isActive;
    });
}

void Touches::SayFarewell(Collider& collider) {
    const auto isOfIt = [&](const Parting& each) { return each.colliders[0] == &collider || each.colliders[1] == &collider; };
    // One at a time: each call may end further touches.
    for (;;) {
        const auto each = std::find_if(partings.begin(), partings.end(), isOfIt);
        if (each == partings.end()) return;
        const Parting parting = *each;
        partings.erase(each);
        TellParting(parting);
    }
}

void Touches::Reset() {
    FreeGone();
    active.clear();
}
