#pragma once

/// Where a value may lie; each use draws its own from between the two.
struct Range {
    float lowest = 0;
    float highest = 0;

    constexpr Range() = default;
    constexpr Range(float value) : lowest(value), highest(value) {}
    constexpr Range(float lowest, float highest) : lowest(lowest), highest(highest) {}
};
