#pragma once

#include <iterator>

/// Random numbers for everything that need not repeat: they differ from run to run of the game. Tests get the same ones each time.
class RandomTools {
public:
    static float RandomFloat(float min, float max);
    /// From 0 to below 1.
    static float RandomFloat() { return RandomFloat(0, 1); }
    static int RandomIntExclusive(int min, int max);
    static int RandomIntInclusive(int min, int max);
    static bool RandomBool() { return RandomIntInclusive(0, 1) == 1; }
    /// An entry of a list that isn't empty.
    template <class List>
    static const auto& RandomEntry(const List& list) {
        return list[static_cast<size_t>(RandomIntExclusive(0, static_cast<int>(std::size(list))))];
    }
};
