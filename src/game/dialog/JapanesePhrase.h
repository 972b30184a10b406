#pragma once

#include <string>
#include <vector>

/// Japanese has no spaces. A phrase that is longer than a line is broken by these rules between its words: they stand in for a
/// dictionary, and know what the game's texts need.
class JapanesePhrase {
public:
    /// The letters that may begin a line, counted from the phrase's first one. If no word can be told, nearly all of them may.
    static std::vector<size_t> FindBreaks(std::u32string phrase);
};
