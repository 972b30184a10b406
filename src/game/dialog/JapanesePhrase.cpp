#include "game/dialog/JapanesePhrase.h"

#include <algorithm>
#include <span>
#include <string_view>

#include "engine/graphics/TextLayout.h"

namespace {
using Letters = std::u32string_view;

bool Has(Letters letters, char32_t letter) { return letters.find(letter) != Letters::npos; }

bool BeginsWithAny(Letters text, std::span<const Letters> words) {
    return std::ranges::any_of(words, [&](Letters word) { return text.starts_with(word); });
}
bool IsKanji(char32_t letter) { return letter >= 0x4E00 && letter <= 0x9FFF; }

/// Particles end a word, but for those that stand before these letters: then they mostly belong to a longer word or ending.
constexpr struct {
    char32_t letter;
    Letters notBefore;
} Particles[] = {{U'は', U"ず"},
                 {U'が', U"いえし"},
                 {U'を', U""},
                 {U'へ', U""},
                 {U'に', U"はもくよね"},
                 {U'の', U"をはがもでにかよね"},
                 {U'と', U"をはがもでにかよねいうきこての"},
                 {U'も', U"のうちど"},
                 {U'で', U"はもすしきたのよね"},
                 {U'て', U"はもたなのねよかま"}};

bool IsAfterParticle(Letters phrase, size_t place) {
    const char32_t before = phrase[place - 1], after = phrase[place];
    // におい, とちゅう and できる begin with what only looks like one.
    if (Has(U"にとで", before) && Has(U"のは", phrase[place - 2])) return false;
    return !Has(U"んらりるれろ", after) &&
           std::ranges::any_of(Particles, [&](const auto& each) { return each.letter == before && !Has(each.notBefore, after); });
}

/// Whether a word often ends with this letter.
bool MayEndWord(char32_t letter) { return Has(U"がはもにとてでだたなのんいうくすつぬむぶるばゃらけず", letter); }

bool BeginsWord(Letters phrase, size_t place) {
    constexpr Letters polite[] = {U"くださ", U"ござ"};
    constexpr Letters being[] = {U"いけ", U"いた", U"いな", U"いま", U"いり", U"いる", U"ない"};
    constexpr Letters others[] = {U"あげ", U"あり", U"ある", U"いい", U"いかなか", U"いちばん", U"いっしょ", U"おき",   U"くる",
                                  U"くれ", U"こと", U"しま", U"だめ", U"つもり",   U"とき",     U"ところ",   U"なかっ", U"なっ",
                                  U"なる", U"なん", U"ほし", U"まい", U"もの",     U"もら",     U"よう",     U"よか"};
    const char32_t before = phrase[place - 1];
    const Letters rest = phrase.substr(place);
    if (BeginsWithAny(rest, polite) || (Has(U"おご", rest[0]) && IsKanji(rest[1]))) return true;
    // Not in 傷ついた and もったいない.
    if (BeginsWithAny(rest, being)) return Has(U"てでがはもにとゃ", before);
    return IsAfterParticle(phrase, place) || (MayEndWord(before) && BeginsWithAny(rest, others));
}

/// Whether something begins there that leans on what is before it.
bool BeginsEnding(Letters phrase, size_t place) {
    constexpr Letters being[] = {U"でし", U"です"};
    constexpr Letters others[] = {U"から", U"かも", U"くらい", U"だけ", U"ため", U"ばかり", U"より"};
    const char32_t before = phrase[place - 1];
    const Letters rest = phrase.substr(place);
    return BeginsWithAny(rest, being) || (MayEndWord(before) && BeginsWithAny(rest, others)) || (IsKanji(rest[0]) && !IsKanji(before) && !Has(U"おご", before));
}

bool IsAnywhere(Letters phrase, size_t place) { return phrase[place - 1] != U'っ'; }

/// Machines speak in katakana alone.
std::u32string InHiragana(std::u32string phrase) {
    if (std::ranges::any_of(phrase, [](char32_t letter) { return letter >= U'ぁ' && letter <= U'ん'; })) return phrase;
    for (char32_t& letter : phrase) {
        if (letter >= U'ァ' && letter <= U'ン') letter -= U'ァ' - U'ぁ';
    }
    return phrase;
}
}

std::vector<size_t> JapanesePhrase::FindBreaks(std::u32string phrase) {
    phrase = InHiragana(phrase);
    std::vector<size_t> breaks;
    for (const auto isPlace : {BeginsWord, BeginsEnding, IsAnywhere}) {
        // No line gets less than this of it; だけ may stand alone.
        constexpr size_t Least = 3;
        const size_t leastAtEnd = isPlace == IsAnywhere ? Least : 2;
        for (size_t i = Least; i + leastAtEnd <= phrase.size(); ++i) {
            if (TextLayout::MayBreakBetween(phrase[i - 1], phrase[i]) && isPlace(phrase, i)) breaks.push_back(i);
        }
        if (!breaks.empty()) break;
    }
    return breaks;
}
