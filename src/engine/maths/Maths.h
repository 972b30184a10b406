#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

#include "engine/maths/Color.h"
#include "engine/maths/Vector3.h"

inline constexpr float Infinity = std::numeric_limits<float>::infinity();

constexpr float Clamp01(float value) { return std::clamp(value, 0.0f, 1.0f); }

/// The nearest whole number there is where the sum would be too large: saved ones may be anything.
constexpr int SumWithinRange(int a, int b) {
    return static_cast<int>(std::clamp<int64_t>(int64_t{a} + b, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

/// From a to b by an amount that is held between 0 and 1.
template <class T>
constexpr T Blend(const T& from, const T& to, float amount) {
    return from + (to - from) * Clamp01(amount);
}
/// The same without holding the amount.
template <class T>
constexpr T BlendUnclamped(const T& from, const T& to, float amount) {
    return from + (to - from) * amount;
}

/// Moves by at most `most`, never past the target.
float MoveTowards(float from, float to, float most);
Vector2 MoveTowards(Vector2 from, Vector2 to, float most);
Vector3 MoveTowards(const Vector3& from, const Vector3& to, float most);
/// The same for degrees, the short way round.
float TurnTowards(float fromDegrees, float toDegrees, float most);
/// The way from one direction to the other, -180 to 180.
float AngleDifference(float fromDegrees, float toDegrees);

/// Critically damped: reaches the target in about `time` seconds without swinging past it. `velocity` is kept by the
/// caller between calls. With a step of 0 nothing moves.
float Smooth(float current, float target, float& velocity, float time, float topSpeed, float step);
Vector2 Smooth(Vector2 current, Vector2 target, Vector2& velocity, float time, float topSpeed, float step);
Vector3 Smooth(const Vector3& current, const Vector3& target, Vector3& velocity, float time, float topSpeed, float step);
float SmoothAngle(float current, float target, float& velocity, float time, float topSpeed, float step);

/// Halves go to the even neighbour: 0.5 gives 0, 1.5 gives 2.
int RoundToEven(float value);
