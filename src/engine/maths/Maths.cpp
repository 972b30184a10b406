/*
 * Moves numbers, vectors and angles towards a target, either by a limited distance or like a
 * damped spring. The overloads share the templates MoveAlong and Follow. Angles are first reduced
 * to the short way round, then treated as plain numbers. Spring callers must hand the same
 * `velocity` back on each call, as nothing else is remembered between steps.
 */
#include "engine/maths/Maths.h"

#include <cmath>

namespace {

template <class T>
T MoveAlong(const T& from, const T& to, float most) {
    const T way = to - from;
    const float length = way.Length();
    // From (0, 0) to (3, 4) with `most` 2 the length is 5, so 0.4 of the way is gone: (1.2, 1.6).
    // The test for 0 keeps a negative `most` from dividing by it.
    return length <= most || length == 0 ? to : from + way * (most / length);
}

float Size(float value) { return std::abs(value); }
float Size(const Vector2& v) { return v.Length(); }
float Size(const Vector3& v) { return v.Length(); }

/// The shared way of a critically damped spring; `T` is a number or a vector.
template <class T>
T Follow(const T& current, const T& target, T& velocity, float time, float topSpeed, float step) {
    // The velocity stays as it is too, so a pause does not stop the movement.
    if (step <= 0) return current;
    // Keeps `omega` finite for a time of 0.
    time = std::max(time, 0.0001f);

    const float omega = 2 / time;
    const float x = omega * step;
    // The polynomial stands in for e to the power of x: at x = 0.1 it gives 1.10504 instead of
    // 1.10517.
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);

    T change = current - target;
    const float farthest = topSpeed * time;
    // Limits speed by chasing a nearer goal: the spring acts as if it were at most `farthest`
    // away.
    if (const float size = Size(change); size > farthest) change = change * (farthest / size);
    const T goal = current - change;

    const T pull = (velocity + change * omega) * step;
    velocity = (velocity - pull * omega) * decay;
    const T result = goal + (change + pull) * decay;

    // Arriving must not swing past the target.
    const T before = target - current, after = result - target;
    // Both differences point the same way only if the result lies beyond the true target. Then it
    // stops there, and the velocity is cleared so that the next step does not carry on.
    bool passed;
    if constexpr (std::is_same_v<T, float>) {
        passed = before * after > 0;
    } else {
        passed = Dot(before, after) > 0;
    }
    if (!passed) return result;
    velocity = T{};
    return target;
}
}

float MoveTowards(float from, float to, float most) { return std::abs(to - from) <= most ? to : from + std::copysign(most, to - from); }
Vector2 MoveTowards(Vector2 from, Vector2 to, float most) { return MoveAlong(from, to, most); }
Vector3 MoveTowards(const Vector3& from, const Vector3& to, float most) { return MoveAlong(from, to, most); }

// From 350 to 10 the difference is -340, and the remainder to the nearest whole turn is 20.
float AngleDifference(float fromDegrees, float toDegrees) { return std::remainder(toDegrees - fromDegrees, 360.0f); }

float TurnTowards(float fromDegrees, float toDegrees, float most) {
    const float way = AngleDifference(fromDegrees, toDegrees);
    // The sum is not wrapped: 350 towards 10 by at most 15 gives 365.
    return std::abs(way) <= most ? toDegrees : fromDegrees + std::copysign(most, way);
}

float Smooth(float current, float target, float& velocity, float time, float topSpeed, float step) {
    return Follow(current, target, velocity, time, topSpeed, step);
}
Vector2 Smooth(Vector2 current, Vector2 target, Vector2& velocity, float time, float topSpeed, float step) {
    return Follow(current, target, velocity, time, topSpeed, step);
}
Vector3 Smooth(const Vector3& current, const Vector3& target, Vector3& velocity, float time, float topSpeed, float step) {
    return Follow(current, target, velocity, time, topSpeed, step);
}
float SmoothAngle(float current, float target, float& velocity, float time, float topSpeed, float step) {
    // Puts the target within half a turn of `current`, so 350 heads for 370 rather than back to
    // 10. The result may therefore leave 0 to 360.
    return Follow(current, current + AngleDifference(current, target), velocity, time, topSpeed, step);
}

// Relies on the default rounding mode; the value must fit an int.
int RoundToEven(float value) { return static_cast<int>(std::nearbyint(value)); }
