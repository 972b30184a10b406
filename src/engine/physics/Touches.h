#pragma once

#include "engine/core/Life.h"

struct PlacedCollider;
struct TouchPair;

/// Finds out who touches whom and tells them. Only physics uses it.
///
/// The simulation reports solid pairs with a dynamic body. For all others, colliders remember who is near; that is looked
/// up again only when one leaves its surroundings, and only pairs of which one has moved are tested.
class Touches {
public:
    /// Whether their layers meet, and they have different bodies.
    static bool MayMeet(const PlacedCollider& a, const PlacedCollider& b);
    /// Whether anyone listens to this one's touches.
    static bool IsHeard(const PlacedCollider& placed);
    /// Finds the new neighbours of one that has left its surroundings or has changed.
    static void LookAround(PlacedCollider& placed);
    /// It has moved or changed: its pairs are tested after the next step.
    static void Check(PlacedCollider& placed);
    /// It may have become a trigger, or solid: those it touches then are to be told of an end and a beginning.
    static void Renew(PlacedCollider& placed);
    /// It is hidden, perhaps for a while. What touched it will be told; a trigger itself only once it is back, and only of
    /// what has changed.
    static void Part(PlacedCollider& placed);
    /// The collider is about to be freed: the last moment to tell.
    static void SayFarewell(PlacedCollider& placed);

    // From the simulation.
    static void Begin(PlacedCollider& a, PlacedCollider& b);
    static void End(PlacedCollider& a, PlacedCollider& b);

    /// Makes the calls of this step.
    static void Report();
    static void Reset();
};
