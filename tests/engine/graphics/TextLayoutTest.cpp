/*
 * Checks where text breaks into lines, which glyphs a font gives, and how large a text in a scene
 * is. Expected widths are put together from the font's own advances, so the tests don't depend on
 * exact letter sizes, and a game must exist before the fonts are asked.
 */
#include "engine/graphics/TextLayout.h"

#include "Game.h"
#include "engine/graphics/TextMesh.h"

namespace {

/// The text as it is broken into lines, by where the pens stand.
std::string Lines(const std::string& text, float width) {
    const TextLayout layout(text, {.width = width});
    const float lineHeight = Font::Default()->LineHeight(12);
    std::string lines;
    float y = layout.PenAt(0).y;
    for (size_t i = 0; i < text.size(); ++i) {
        // Pens sink by a line height per line, so an empty line gives a second bar. The slack of 1
        // keeps rounding from counting as a break.
        for (; layout.PenAt(i).y < y - 1; y -= lineHeight) lines += '|';
        if (text[i] != '\n') lines += text[i];
    }
    return lines;
}
}

TEST_CASE("Lines break between words, and inside of one only if it is too long") {
    Game game;
    const float letter = Font::Default()->GetGlyph('a', 12).advance, space = Font::Default()->GetGlyph(' ', 12).advance;
    const float five = 5 * letter + 2 * space;
    // "aa a aa" fills the width exactly; the space after it hangs over the edge and doesn't push a
    // word down.
    CHECK(Lines("aa a aa a", five) == "aa a aa |a");
    CHECK(Lines("aa aaaaa", five) == "aa |aaaaa");
    CHECK(Lines("aaaaaaa aa", 5 * letter) == "aaaaa|aa aa");
    CHECK(Lines("a\n\na", 5 * letter) == "a||a");
    CHECK(Lines("aa  aa", 2 * letter) == "aa  |aa");
    // The hanging space doesn't count towards the size.
    CHECK(TextLayout("aa aa", {.width = 2 * letter}).Size() == Vector2(2 * letter, 2 * Font::Default()->LineHeight(12)));

    // Japanese breaks between phrases too, and in one that is too long anywhere but before a full stop.
    const float wide = Font::Default()->GetGlyph(U'沼', 12).advance;
    CHECK(TextLayout("沼は静か。", {.width = 4 * wide}).PenAt(2).x == 0);
    // Five letters would fit, but then the full stop would begin a line, so the letter before it
    // moves down too.
    CHECK(TextLayout("ありがとう。", {.width = 5 * wide}).PenAt(4).x == 0);
}

TEST_CASE("Letters made of pixels come in whole multiples, and other fonts help out") {
    Game game;
    const Ref<Font> font = Font::Load("bold");
    const float width = font->GetGlyph('H', 12).size.x;
    // The size is divided by 12 and rounded: 15 gives 1.25 and so 1, 20 gives 1.67 and so 2.
    for (const auto& [size, multiple] : {std::pair{12, 1}, {15, 1}, {20, 2}, {24, 2}, {34, 3}}) {
        CHECK(font->GetGlyph('H', size).size.x == width * static_cast<float>(multiple));
    }
    // The loop also meets the literal's closing zero, which is skipped.
    for (const char32_t letter : U"éñœřж日") CHECK((letter == 0 || font->GetGlyph(letter, 12).texture));
    CHECK(font->GetGlyph(U'日', 12).advance == 13);
    // What no font has is seen to be missing.
    CHECK(font->GetGlyph(0x1F438, 12).advance == font->GetGlyph('?', 12).advance);
    CHECK_FALSE(Font::Load("no such font"));
}

TEST_CASE("A text in the scene hangs from its anchor and reads colours only when asked") {
    Game game("- {object: Sign, at: [2, 3], TextMesh: {text: HH, anchor: TopLeft}}");
    const Ref<TextMesh> sign = Object::FindAny<TextMesh>();
    // The font measures in pixels, and 16 of them make one unit of the scene.
    const Vector2 size = Font::Default()->Measure("HH", 12) / 16;
    CHECK(Vector2(sign->Bounds().center) == Vector2(2 + size.x / 2, 3 - size.y / 2));
    sign->characterSize = 2;
    sign->anchor = TextMesh::Anchor::BottomRight;
    // At twice the size half the text is a whole size.x, so the centre lies that far left of the
    // anchor and size.y above it.
    CHECK(Vector2(sign->Bounds().center) == Vector2(2 - size.x, 3 + size.y));

    sign->characterSize = 1;
    sign->text = "<color=red>HH</color>";
    // Unread tags are letters like others and make the text far wider. Extents are half sizes.
    CHECK(sign->Bounds().extents.x > size.x);
    sign->usesMarkup = true;
    CHECK(sign->Bounds().extents.x == doctest::Approx(size.x / 2));
}
