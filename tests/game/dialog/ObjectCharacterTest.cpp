#include "game/dialog/ObjectCharacter.h"

#include "Game.h"
#include "engine/platform/Text.h"

TEST_CASE("Japanese sentences leave no single letter on their last line") {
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
    CHECK(split("無事だ。よし。") == "無事だ。/よし。");
    CHECK(split("あの子にも、長かった。") == "あ/の/子/に/も、/長かった。");
    CHECK(split("Mind the sacks.") == "Mind/the/sacks.");
}
