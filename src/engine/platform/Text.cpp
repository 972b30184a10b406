/*
 * Handles UTF-8 text and numbers without regard to the device's language. Changes of case, and
 * trimming beyond ASCII, decode the text into characters, work on those and encode them again.
 * Replace and Split search the bytes directly, which works because in UTF-8 no character's bytes
 * begin inside another's. Numbers go through from_chars and to_chars, which know no locale.
 */
#include "engine/platform/Text.h"

#include <algorithm>
#include <charconv>
#include <cmath>

std::u32string Text::Characters(std::string_view text) {
    constexpr char32_t Broken = 0xFFFD;
    std::u32string result;
    result.reserve(text.size());
    for (size_t i = 0; i < text.size();) {
        const auto first = static_cast<unsigned char>(text[i++]);
        if (first < 0x80) {
            result += first;
            continue;
        }
        // The first byte tells how many follow. Stray following bytes, 0xC0, 0xC1 and all from
        // 0xF5 can't begin a character; they get 0 and become Broken.
        const int more = first >= 0xF0 && first < 0xF5 ? 3 : first >= 0xE0 && first < 0xF0 ? 2 : first >= 0xC2 && first < 0xE0 ? 1 : 0;
        // The mask keeps the bits that belong to the character: 0x1F, 0x0F or 0x07 for one, two or
        // three more bytes. E2 82 AC gives 2, then 0x82, then 0x20AC.
        char32_t character = more ? first & (0x3F >> more) : Broken;
        int read = 0;
        // Stops in front of a byte that doesn't continue the character, so that it is read anew:
        // E2 82 41 gives one U+FFFD and then "A".
        for (; read < more && i < text.size() && (text[i] & 0xC0) == 0x80; ++read) character = character << 6 | (text[i++] & 0x3F);
        // Refuses characters written with more bytes than they need, such as E0 80 80 for 0.
        const char32_t smallest = more == 3 ? 0x10000 : more == 2 ? 0x800 : 0x80;
        const bool isSurrogate = character >= 0xD800 && character < 0xE000;
        result += read < more || character < smallest || character > 0x10FFFF || isSurrogate ? Broken : character;
    }
    return result;
}

std::string Text::FromCharacters(std::u32string_view characters) {
    std::string text;
    text.reserve(characters.size());
    for (const char32_t c : characters) {
        if (c < 0x80) {
            text += static_cast<char>(c);
            continue;
        }
        const int more = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
        // The shift makes the mark of the first byte: 0xC0, 0xE0 or 0xF0 for one, two or three
        // more. 0x20AC becomes E2 82 AC.
        text += static_cast<char>((0xF00 >> (more + 1) & 0xFF) | c >> 6 * more);
        for (int i = more - 1; i >= 0; --i) text += static_cast<char>(0x80 | (c >> 6 * i & 0x3F));
    }
    return text;
}

std::string Text::Replace(std::string text, std::string_view what, std::string_view with) {
    // An empty text is found at every place, and the loop would not end.
    if (what.empty()) return text;
    // The search goes on behind what was put in, so "a" to "aa" turns "aba" into "aabaa" and ends.
    for (size_t at = 0; (at = text.find(what, at)) != std::string::npos; at += with.size()) text.replace(at, what.size(), with);
    return text;
}

std::vector<std::string> Text::Split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    // "a,,b" gives "a", "" and "b". The last part is added after the loop, so an empty text gives
    // one empty part.
    for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1)) parts.emplace_back(text.substr(0, end));
    parts.emplace_back(text);
    return parts;
}

std::string Text::Trim(std::string_view text) {
    // Most texts hold only letters of one byte, and lose or keep them as they are.
    if (std::all_of(text.begin(), text.end(), [](char c) { return static_cast<unsigned char>(c) < 0x80; })) {
        while (!text.empty() && text.front() <= ' ') text.remove_prefix(1);
        while (!text.empty() && text.back() <= ' ') text.remove_suffix(1);
        return std::string(text);
    }
    const auto isSpace = [](char32_t c) { return c <= ' ' || c == 0x85 || c == 0xA0 || c == 0x3000 || (c >= 0x2000 && c <= 0x200A); };
    std::u32string characters = Characters(text);
    const auto first = std::find_if_not(characters.begin(), characters.end(), isSpace);
    // base() lies just behind the last character to keep. If all are spaces, first is the end and
    // last the beginning, and the result is empty.
    const auto last = std::find_if_not(characters.rbegin(), characters.rend(), isSpace).base();
    return first < last ? FromCharacters({&*first, static_cast<size_t>(last - first)}) : "";
}

namespace {

/// Latin, Greek and Cyrillic letters lie in regular pairs; others have no case here.
char32_t Lower(char32_t c) {
    if ((c >= 'A' && c <= 'Z') || (c >= 0xC0 && c <= 0xDE && c != 0xD7) || (c >= 0x391 && c <= 0x3A9) || (c >= 0x410 && c <= 0x42F)) return c + 32;
    if (c >= 0x400 && c <= 0x40F) return c + 80;
    if (c == 0x178) return 0xFF;
    // Here capital and small letter are neighbours. The capital is mostly the even one, as in
    // 0x100 and 0x101, but the odd one in these two ranges, as in 0x139 and 0x13A.
    const bool upperIsOdd = (c >= 0x139 && c <= 0x148) || (c >= 0x179 && c <= 0x17E);
    if (c >= 0x100 && c <= 0x17E && c != 0x130 && c != 0x131 && c != 0x138 && c != 0x149) return (c & 1) == upperIsOdd ? c + 1 : c;
    return c;
}

char32_t Upper(char32_t c) {
    // 0x3C2, the sigma at the end of a word, stays: 32 less would be 0x3A2, which is no letter.
    if ((c >= 'a' && c <= 'z') || (c >= 0xE0 && c <= 0xFE && c != 0xF7) || (c >= 0x3B1 && c <= 0x3C9 && c != 0x3C2) || (c >= 0x430 && c <= 0x44F))
        return c - 32;
    if (c >= 0x450 && c <= 0x45F) return c - 80;
    if (c == 0xFF) return 0x178;
    // Asks Lower whether the neighbour below is the capital: 0x101 becomes 0x100, but 0x102 stays,
    // since Lower leaves 0x101 alone.
    if (c >= 0x101 && c <= 0x17E && c != 0x131 && Lower(c - 1) == c) return c - 1;
    return c;
}

std::string Changed(std::string_view text, char32_t (*change)(char32_t)) {
    std::u32string characters = Text::Characters(text);
    std::transform(characters.begin(), characters.end(), characters.begin(), change);
    return Text::FromCharacters(characters);
}

template <class T>
bool ParseWhole(std::string_view text, T& value) {
    // from_chars takes a minus but no plus.
    if (text.starts_with('+')) text.remove_prefix(1);
    T result{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), result);
    // The number must reach to the end of the text, which refuses "12a". The caller's value is set
    // only after this.
    if (text.empty() || error != std::errc() || end != text.data() + text.size()) return false;
    value = result;
    return true;
}
}

std::string Text::ToUpper(std::string_view text) { return Changed(text, Upper); }
std::string Text::ToLower(std::string_view text) { return Changed(text, Lower); }
bool Text::ParseInt(std::string_view text, int& value) { return ParseWhole(text, value); }
bool Text::ParseFloat(std::string_view text, float& value) {
    // The library also reads "inf" and "nan", with which nobody can reckon.
    float result = 0;
    if (!ParseWhole(text, result) || !std::isfinite(result)) return false;
    value = result;
    return true;
}

std::string Text::From(float value) {
    char buffer[64];
    return {buffer, std::to_chars(buffer, buffer + sizeof buffer, value).ptr};
}
