/*
 * Checks where Japanese and English texts may be broken into lines. Words turns a text into
 * letters and has them grouped, and Joined writes the groups with a slash between them, so that
 * each expectation can be read as a text. The second case takes one such group and splits it
 * further with Parts.
 */
#include "game/dialog/ObjectCharacter.h"

#include "Game.h"
#include "engine/platform/Text.h"

namespace {
std::vector<ObjectWord> Words(const char* text) {
    std::vector<ObjectCharacter> letters;
    for (const char32_t letter : Text::Characters(text)) letters.emplace_back().character = letter;
    return ObjectWord::CharactersToWords(letters);
}

std::string Joined(const std::vector<ObjectWord>& words) {
    std::string joined;
    for (const ObjectWord& word : words) {
        joined += joined.empty() ? "" : "/";
        for (const ObjectCharacter& each : word.characters) joined += Text::FromCharacters({&each.character, 1});
    }
    return joined;
}
}

TEST_CASE("Japanese words stay whole, together with what belongs to them") {
    const auto split = [](const char* text) { return Joined(Words(text)); };
    CHECK(split("歩いて、しゃべります。") == "歩いて、/しゃべります。");
    CHECK(split("お客さまにご飯をあげた") == "お客さまにご飯を/あげた");
    CHECK(split("この生け垣の入り口は") == "この/生け垣の/入り口は");
    // An opening bracket begins a new word, while the closing one and the full stop stay with what
    // they follow.
    CHECK(split("あとは「うん」。Yuさんも") == "あとは/「うん」。/Yuさんも");
    CHECK(split("Mind the sacks…please.") == "Mind/the/sacks…please.");
}

TEST_CASE("A Japanese phrase that is longer than a line is broken between its words, if they can be told") {
    // Only the first word is split, so each phrase here has to be one that CharactersToWords
    // leaves whole.
    const auto parts = [](const char* phrase) { return Joined(Words(phrase).front().Parts()); };
    CHECK(parts("用意したものがあります。") == "用意した/ものが/あります。");
    CHECK(parts("だれにもしゃべらないよ。") == "だれにも/しゃべらないよ。");
    CHECK(parts("ジャンプのとちゅうだったのに。") == "ジャンプの/とちゅうだったのに。");
    CHECK(parts("ひざがもったいないねえ。") == "ひざが/もったいないねえ。");
    CHECK(parts("フォークでかきまぜてるよ。") == "フォークで/かきまぜてるよ。");
    // What leans on a word stays with it if there is a better place.
    CHECK(parts("まだあたたかいです。") == "まだあたたかい/です。");
    CHECK(parts("あたためているだけです。") == "あたためて/いるだけです。");
    CHECK(parts("ガッカリシテイルノデス。") == "ガッカリシテ/イルノデス。");
    // Six letters are parted three and three here, and the small one isn't torn from the letter
    // before it.
    CHECK(parts("しょんぼりと") == "しょん/ぼりと");
}
