#include "game/dialog/ObjectCharacter.h"

#include "Game.h"
#include "engine/platform/Text.h"

TEST_CASE("Japanese words stay whole, together with what belongs to them") {
    const auto split = [](const char* text) {
        std::vector<ObjectCharacter> letters;
        for (const char32_t letter : Text::Characters(text)) letters.emplace_back().character = letter;
        std::string words;
        for (const ObjectWord& word : ObjectWord::CharactersToWords(letters)) {
            words += words.empty() ? "" : "/";
            for (const ObjectCharacter& each : word.characters) words += Text::FromCharacters({&each.character, 1});
        }
        return words;
    };
    CHECK(split("歩いて、しゃべります。") == "歩いて、/しゃべります。");
    CHECK(split("お客さまにご飯をあげた") == "お客さまにご飯を/あげた");
    CHECK(split("この生け垣の入り口は") == "この/生け垣の/入り口は");
    CHECK(split("あとは「うん」。Yuさんも") == "あとは/「うん」。/Yuさんも");
    CHECK(split("Mind the sacks…please.") == "Mind/the/sacks…please.");
}
