#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/maths/Vector2.h"

/// The way through each nightmare, to where one wakes.
inline const std::map<std::string, std::vector<Vector2>> WaysToWake{
    {"NightmareBeastNightmare", {{3024, 8}, {3018, 10}, {3014, 13}}},
    {"FlashbackScene1", {{3012, 8}, {3022, 8}, {3037, 8}}},
    {"FlashbackScene2", {{3012, 10.5f}, {3017, 15}, {3024, 17}, {3034, 15}, {3040, 10.5f}, {3056, 10.5f}}},
    {"FlashbackScene3", {{3005.5f, 9.5f}, {3006, 10.6f}, {3010, 10.6f}, {3013, 9.5f}, {3026, 9.8f}, {3038, 9.8f}, {3046, 9}}},
};
