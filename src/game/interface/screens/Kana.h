#pragma once

#include <string>

/// The signs that change the Japanese letter before them: ゛ and ゜ its sound, 小 its size.
class Kana {
public:
    static bool IsMark(const std::string& letter);
    /// The text with its last letter changed; without the mark, if it has it. What can't have it stays.
    static std::string Mark(const std::string& text, const std::string& mark);
};
