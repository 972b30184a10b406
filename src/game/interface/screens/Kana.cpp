/*
 * Changes the last letter of a text by a mark, using tables that pair plain letters with marked
 * ones. Katakana are moved to hiragana for the lookup and back again afterwards.
 */
#include "game/interface/screens/Kana.h"

#include <algorithm>
#include <string_view>

#include "engine/platform/Text.h"

namespace {

// `plain` and `marked` belong together place by place and must be equally long.
struct Change {
    std::string_view mark;
    std::u32string_view plain;
    std::u32string_view marked;
};
constexpr Change Changes[]{
    {"゛", U"うかきくけこさしすせそたちつてとはひふへほ", U"ゔがぎぐげござじずぜぞだぢづでどばびぶべぼ"},
    {"゜", U"はひふへほ", U"ぱぴぷぺぽ"},
    {"小", U"あいうえおつやゆよわ", U"ぁぃぅぇぉっゃゅょゎ"},
};

/// Katakana stand in the same order as hiragana, so much further on.
constexpr char32_t ToKatakana = U'ア' - U'あ';

char32_t Replace(char32_t letter, std::u32string_view from, std::u32string_view to) {
    const size_t place = from.find(letter);
    return place == std::u32string_view::npos ? letter : to[place];
}

// The letter is first stripped of any mark, so one mark can take the place of another: ば with ゜
// becomes ぱ. The same mark again removes it: ぱ with ゜ becomes は. Without a fitting pair the letter
// comes back untouched, mark included.
char32_t Mark(char32_t letter, const std::string& mark) {
    char32_t plain = letter;
    for (const Change& each : Changes) plain = Replace(plain, each.marked, each.plain);
    for (const Change& each : Changes) {
        if (each.mark != mark) continue;
        const char32_t marked = Replace(plain, each.plain, each.marked);
        if (marked != plain) return marked == letter ? plain : marked;
    }
    return letter;
}
}

bool Kana::IsMark(const std::string& letter) {
    return std::any_of(std::begin(Changes), std::end(Changes), [&letter](const Change& each) { return each.mark == letter; });
}

std::string Kana::Mark(const std::string& text, const std::string& mark) {
    std::u32string letters = Text::Characters(text);
    if (letters.empty()) return text;
    char32_t& last = letters.back();
    // カ is looked up as か, becomes が and returns as ガ.
    const char32_t shift = last >= U'ァ' && last <= U'ヴ' ? ToKatakana : 0;
    last = ::Mark(last - shift, mark) + shift;
    return Text::FromCharacters(letters);
}
