/*
 * Checks UTF-8 texts against their code points, and tries upper case and trimming.
 */
#include "engine/platform/Text.h"

TEST_CASE("Texts survive being taken apart into letters") {
    for (const std::string text : {"", "plain", "Español ß", "日本語", "a🐸b", "\u07FF\u0800\uFFFD"}) {
        CHECK(Text::FromCharacters(Text::Characters(text)) == text);
    }
    CHECK(Text::Characters("ñ日🐸") == U"ñ日🐸");
    // A stray byte and a cut-off letter give one U+FFFD each.
    CHECK(Text::Characters("a\xFF\xC3") == U"a\uFFFD\uFFFD");
    CHECK(Text::ToUpper("año é") == "AÑO É");
    CHECK(Text::Trim("\u3000 ñ \n") == "ñ");
}
