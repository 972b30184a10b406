#pragma once

#include <string>

/// What the player's language calls a key or button such as "Left Shift".
std::string ButtonName(const std::string& englishName);
