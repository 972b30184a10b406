#pragma once

#include <string>

/// What the player's language calls a key or button such as "Left Shift".
std::string ButtonName(const std::string& englishName);

/// What is written on a button of the player's gamepad, which is "A" or "RB" to the engine: "Cross" on a PlayStation's.
std::string MakersName(const std::string& button);
