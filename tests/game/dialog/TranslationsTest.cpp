/*
 * Loads the dialog texts of three languages, proofreads the two translations and compares them
 * with English, then looks up the letters of all three in the default font.
 */
#include <set>

#include "Game.h"
#include "engine/data/TextFile.h"
#include "engine/graphics/Font.h"
#include "engine/platform/Text.h"
#include "game/dialog/DialogProofreader.h"

TEST_CASE("All that can be read is there in each language, in letters that the game can draw") {
    Game game;
    const Ref<TextFile> english = TextFile::Load("dialog/english");
    for (const std::string language : {"dialog/english", "dialog/spanish", "dialog/japanese"}) {
        const Ref<TextFile> texts = TextFile::Load(language);
        if (texts != english) {
            DialogProofreader::Read(*texts);
            DialogProofreader::Compare(*texts, *english);
        }
        // The set keeps one copy of each letter, so one that cannot be drawn is reported once per
        // language.
        std::set<char32_t> letters;
        for (const char32_t letter : Text::Characters(texts->text)) letters.insert(letter);
        for (const char32_t letter : letters) {
            if (letter >= ' ' && !Font::Default()->CanDraw(letter)) FAIL_CHECK(language, " uses a letter that no font has: ", Text::FromCharacters({&letter, 1}));
        }
    }
}
