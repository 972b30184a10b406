/*
 * Draws all its numbers from the one shared generator.
 */
#include "game/core/tools/RandomTools.h"

#include "engine/maths/Random.h"

float RandomTools::RandomFloat(float min, float max) {
    // A float holds whole numbers exactly up to here, so the share stays below 1.
    constexpr int Steps = 1 << 24;
    return min + (max - min) * (static_cast<float>(Random::Shared().Range(0, Steps)) / Steps);
}
int RandomTools::RandomIntExclusive(int min, int max) { return Random::Shared().Range(min, max); }
int RandomTools::RandomIntInclusive(int min, int max) { return Random::Shared().Range(min, max + 1); }
