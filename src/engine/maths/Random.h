#pragma once

#include <cstdint>

#include "engine/maths/Vector3.h"

/// A source of random numbers. The same seed gives the same numbers on every device; copying one keeps its state.
class Random {
public:
    Random() = default;
    explicit Random(uint64_t seed);

    /// Lowest included, highest not; `lowest` when there is nothing between.
    int Range(int lowest, int highest);
    /// Both ends included.
    float Range(float lowest, float highest);
    bool Bool() { return Range(0, 2) == 1; }
    Vector2 PointInCircle();
    Vector3 PointInSphere();

    bool operator==(const Random&) const = default;

    /// The engine's own source, used wherever it doesn't matter who else draws from it.
    static Random& Shared();

private:
    uint64_t Next();
    uint64_t state = 0x9E3779B97F4A7C15;
};
