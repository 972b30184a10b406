#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Texts are UTF-8. What depends on letters goes through here, never through bytes, and gives the same result on every
/// device, whatever its language.
class Text {
public:
    /// Broken bytes become U+FFFD.
    static std::u32string Characters(std::string_view text);
    static std::string FromCharacters(std::u32string_view characters);

    static std::string Trim(std::string_view text);
    /// Nothing but spaces and the like.
    static bool IsBlank(std::string_view text) { return Trim(text).empty(); }
    /// What lies between the separators, empty parts too: one more than there are separators.
    static std::vector<std::string> Split(std::string_view text, char separator);
    /// All places where it occurs.
    static std::string Replace(std::string text, std::string_view what, std::string_view with);
    static std::string ToUpper(std::string_view text);
    static std::string ToLower(std::string_view text);

    /// Whole texts only; false, with `value` untouched, for anything else or too large a number.
    static bool ParseInt(std::string_view text, int& value);
    static bool ParseFloat(std::string_view text, float& value);
    /// The shortest text that reads back as the same number, with a point.
    static std::string From(float value);
    static std::string From(int value) { return std::to_string(value); }
    /// "True" or "False".
    static std::string From(bool value) { return value ? "True" : "False"; }
};
