/*
 * Draws whole numbers, fractions and evenly spread points from one 64-bit counter, so equal seeds
 * give equal series as long as the calls come in the same order.
 */
#include "engine/maths/Random.h"

#include <cmath>

Random::Random(uint64_t seed) : state(seed) {}

uint64_t Random::Next() {
    // Mixes a counter: every seed is a good one.
    uint64_t z = state += 0x9E3779B97F4A7C15;
    z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
    z = (z ^ z >> 27) * 0x94D049BB133111EB;
    return z ^ z >> 31;
}

int Random::Range(int lowest, int highest) {
    if (highest <= lowest) return lowest;
    // Counted in 64 bits, as the difference of two ints may overflow one. `highest` itself is
    // never drawn.
    const auto count = static_cast<uint64_t>(static_cast<int64_t>(highest) - lowest);
    // Scales the upper 32 bits down to the count: a draw of half the range with count 6 gives 3.
    return static_cast<int>(lowest + static_cast<int64_t>((Next() >> 32) * count >> 32));
}

// Uses 24 bits, as many as a float holds exactly; the fraction can be 0 and also 1.
float Random::Range(float lowest, float highest) { return lowest + (highest - lowest) * static_cast<float>(Next() >> 40) / 0xFFFFFF; }

Vector2 Random::PointInCircle() {
    // Area grows with the square of the radius, so without the root points would crowd at the
    // centre.
    const float radius = std::sqrt(Range(0.0f, 1.0f));
    return Rotated({radius, 0}, Range(0.0f, 360.0f));
}

Vector3 Random::PointInSphere() {
    // An even height gives an even spread over the surface; the cube root does the same for depth.
    const float height = Range(-1.0f, 1.0f);
    const Vector2 around = Rotated({std::sqrt(1 - height * height), 0}, Range(0.0f, 360.0f));
    return Vector3(around, height) * std::cbrt(Range(0.0f, 1.0f));
}

Random& Random::Shared() {
    static Random random;
    return random;
}
