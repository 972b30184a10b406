#pragma once

inline constexpr float DegreesPerRadian = 57.2957795f;
/// Anything shorter has no direction.
inline constexpr float ShortestDirection = 1e-5f;
