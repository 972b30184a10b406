/*
 * Draws random numbers from one generator, seeded from the clock as the program starts.
 */
#include "game/save/RandomTools.h"

#include <chrono>

#include "engine/maths/Random.h"

static Random source(static_cast<uint64_t>(std::chrono::system_clock::now().time_since_epoch().count()));

float RandomTools::RandomFloat(float min, float max) {
    // A float holds whole numbers exactly up to 2^24, so each step converts without rounding.
    constexpr int Steps = 1 << 24;
    return min + (max - min) * (static_cast<float>(source.Range(0, Steps)) / Steps);
}
int RandomTools::RandomIntExclusive(int min, int max) { return source.Range(min, max); }
int RandomTools::RandomIntInclusive(int min, int max) { return source.Range(min, max + 1); }
