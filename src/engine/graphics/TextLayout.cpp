/*
 * Breaks a text into lines and gives each character its glyph, colour and pen place. The
 * constructor does the work in a fixed order: colour tags come out first, then the glyphs are
 * fetched, then Break measures them, and only then are pens set. Text, colours and letters share
 * their indexes, so spaces and line breaks have letters too. The letters point to glyphs they
 * don't own, which must outlive the layout.
 */
#include "engine/graphics/TextLayout.h"

#include <algorithm>
#include <cmath>

#include "engine/graphics/Painter.h"
#include "engine/platform/Text.h"

namespace {
constexpr bool IsIn(std::u32string_view list, char32_t letter) { return list.find(letter) != std::u32string_view::npos; }
constexpr bool IsJapanese(char32_t letter) { return letter >= 0x2E80 && letter < 0xFFE0; }
constexpr bool IsHiragana(char32_t letter) { return letter >= 0x3041 && letter <= 0x309F; }

constexpr std::u32string_view Opens = U"「『（［｛〔〈《【", Closes = U"、。，．・：；？！」』）］｝〕〉》】…";
}

bool TextLayout::MayBreakBetween(char32_t before, char32_t after) {
    // Marks that close something, and small letters that belong to the one before, don't begin a line; what opens doesn't end one.
    constexpr std::u32string_view stays = U"ーぁぃぅぇぉっゃゅょァィゥェォッャュョ々～,.!?:;%)";
    // One Japanese side is enough: a line may break between 本 and A, but not within "ABC".
    return (IsJapanese(before) || IsJapanese(after)) && !IsIn(Closes, after) && !IsIn(stays, after) && !IsIn(Opens, before);
}

bool TextLayout::BeginsPhrase(char32_t before, char32_t after) {
    if (!MayBreakBetween(before, after)) return false;
    // を marks an object and so ends its phrase, even when hiragana follow.
    if (IsIn(Closes, before) || IsIn(Opens, after) || before == U'を') return true;
    // お客 and ご飯 are one word, and so are 生け垣 and 引き出し.
    const bool isKanji = after >= 0x4E00 && after <= 0x9FFF;
    // In 私の本 a phrase begins at 本, after の. The second list counts only before kanji: き holds 引き出し
    // together, but doesn't stop a break before katakana.
    return IsHiragana(before) && !IsHiragana(after) && !IsIn(U"おご", before) && !(isKanji && IsIn(U"きぎしちみびりけげせべめれっつ", before));
}

namespace {

/// Takes colour tags out of a text and tells the colour of each character that stays.
std::vector<Color> TakeColors(std::u32string& text) {
    // A stack with the innermost open colour at its end. The first entry is never taken off, so
    // back() is valid even after too many closing tags.
    std::vector<Color> colors, open{Color()};
    std::u32string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        const size_t close = text[i] == '<' ? text.find('>', i) : std::u32string::npos;
        if (close != std::u32string::npos) {
            const std::string tag = Text::FromCharacters(std::u32string_view(text).substr(i + 1, close - i - 1));
            Color color;
            // Only a colour that can be parsed makes a tag. Other tags, and a "<" without ">",
            // stay in the text as letters.
            const bool opens = tag.starts_with("color=") && Color::Parse(tag.substr(6), color);
            if (opens) open.push_back(color);
            else if (tag == "/color" && open.size() > 1) open.pop_back();
            if (opens || tag == "/color") {
                // The loop's own step then goes past the ">".
                i = close;
                continue;
            }
        }
        plain += text[i];
        colors.push_back(open.back());
    }
    text = plain;
    return colors;
}
}

TextLayout::TextLayout(std::string_view source, const Style& style) {
    const Ref<Font> font = style.font ? style.font : Font::Default();
    if (!font) return;
    std::u32string text = Text::Characters(source);
    const std::vector<Color> colors = style.usesMarkup ? TakeColors(text) : std::vector<Color>();

    letters.reserve(text.size());
    for (size_t i = 0; i < text.size(); ++i) letters.push_back({&font->GetGlyph(text[i], style.size), {}, colors.empty() ? Color() : colors[i]});
    std::vector<Line> lines;
    Break(text, style.width, lines);

    const float lineHeight = font->LineHeight(style.size), ascent = font->Ascent(style.size);
    size.y = lineHeight * static_cast<float>(lines.size());
    for (const Line& line : lines) size.x = std::max(size.x, line.width);
    // Without a width limit, lines are aligned within the longest one.
    const float room = style.width < Infinity ? style.width : size.x;
    for (size_t i = 0; i < lines.size(); ++i) {
        // In a room of 100, a line of 60 begins at 20 when centred and at 40 when set to the
        // right. The floor below keeps the start on whole pixels.
        const float free = style.alignment == TextAlignment::Left ? 0 : (room - lines[i].width) / (style.alignment == TextAlignment::Center ? 2 : 1);
        const Vector2 start{std::floor(free), -ascent - lineHeight * static_cast<float>(i)};
        const size_t last = i + 1 < lines.size() ? lines[i + 1].first : letters.size();
        // Set anew for each line, so after the last one it is the pen behind the whole text. An
        // empty text still has one line and thus a valid place here.
        end = start;
        for (size_t j = lines[i].first; j < last; ++j) {
            letters[j].pen = end;
            end.x += letters[j].glyph->advance;
        }
    }
}

// Goes through the text once and starts a new line as soon as a letter doesn't fit. Needs the
// glyphs in `letters`, for their advances.
void TextLayout::Break(std::u32string_view text, float limit, std::vector<Line>& lines) {
    // Leaves out spaces at the end, so that those at a break don't shift centred or right-aligned
    // lines.
    const auto widthOf = [this, text](size_t first, size_t end) {
        while (end > first && text[end - 1] == ' ') --end;
        float width = 0;
        for (; first < end; ++first) width += letters[first].glyph->advance;
        return width;
    };
    lines.push_back({0, 0});
    // The last places where the line may end: between words, and within a phrase that is longer than a line.
    size_t word = 0, letter = 0;
    float width = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        const float advance = letters[i].glyph->advance;
        if (text[i] == '\n') {
            lines.back().width = width;
            lines.push_back({i + 1, 0});
            width = 0;
            continue;
        }
        const size_t first = lines.back().first;
        if (i > first && BeginsPhrase(text[i - 1], text[i])) word = i;
        if (i > first && MayBreakBetween(text[i - 1], text[i])) letter = i;
        // Spaces may hang over the limit. A line takes at least one character, however narrow the
        // limit, so the loop can't get stuck.
        if (text[i] != ' ' && width + advance > limit && i > first) {
            // Places from earlier lines aren't past `first` and drop out by themselves. For "ab
            // cd" with advances of 10 and a limit of 40, the d doesn't fit: the line ends before c
            // with width 20, and the next starts with c.
            const size_t next = word > first ? word : letter > first ? letter : i;
            lines.back().width = widthOf(first, next);
            lines.push_back({next, 0});
            // What moved down to the new line already counts there; the present letter is added
            // below.
            width = widthOf(next, i);
        }
        // Set after the check above, as the break comes behind the space, not before it.
        if (text[i] == ' ') word = i + 1;
        width += advance;
    }
    lines.back().width = width;
}

Vector2 TextLayout::PenAt(size_t character) const { return character < letters.size() ? letters[character].pen : end; }

void TextLayout::Draw(Painter& painter, const Ref<Material>& material, const Matrix& pose, const Color& color) const {
    for (const Letter& letter : letters) {
        const Font::Glyph& glyph = *letter.glyph;
        // Such a glyph has only moved the pen on.
        if (!glyph.texture) continue;
        const Vector2 corner = letter.pen + glyph.offset;
        painter.Quad(glyph.texture, material, {corner.x, corner.y, glyph.size.x, glyph.size.y}, glyph.textureArea, letter.color * color, pose);
    }
}
