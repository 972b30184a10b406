#include "engine/graphics/TextLayout.h"

#include <algorithm>
#include <cmath>

#include "engine/graphics/Painter.h"
#include "engine/platform/Text.h"

bool TextLayout::MayBreakBetween(char32_t before, char32_t after) {
    // Marks that close something, and small letters that belong to the one before, don't begin a line; what opens doesn't end one.
    constexpr std::u32string_view stays = U"、。，．・：；？！」』）］｝〕〉》】ーぁぃぅぇぉっゃゅょァィゥェォッャュョ々～";
    constexpr std::u32string_view opens = U"「『（［｛〔〈《【";
    const auto isIn = [](std::u32string_view list, char32_t c) { return list.find(c) != std::u32string_view::npos; };
    return after >= 0x2E80 && after < 0xFFE0 && !isIn(stays, after) && !isIn(opens, before);
}

namespace {

/// Takes colour tags out of a text and tells the colour of each character that stays.
std::vector<Color> TakeColors(std::u32string& text) {
    std::vector<Color> colors, open{Color()};
    std::u32string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        const size_t close = text[i] == '<' ? text.find('>', i) : std::u32string::npos;
        if (close != std::u32string::npos) {
            const std::string tag = Text::FromCharacters(std::u32string_view(text).substr(i + 1, close - i - 1));
            Color color;
            const bool opens = tag.starts_with("color=") && Color::Parse(tag.substr(6), color);
            if (opens) open.push_back(color);
            else if (tag == "/color" && open.size() > 1) open.pop_back();
            if (opens || tag == "/color") {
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
    const float room = style.width < Infinity ? style.width : size.x;
    for (size_t i = 0; i < lines.size(); ++i) {
        const float free = style.alignment == TextAlignment::Left ? 0 : (room - lines[i].width) / (style.alignment == TextAlignment::Center ? 2 : 1);
        const Vector2 start{std::floor(free), -ascent - lineHeight * static_cast<float>(i)};
        const size_t last = i + 1 < lines.size() ? lines[i + 1].first : letters.size();
        end = start;
        for (size_t j = lines[i].first; j < last; ++j) {
            letters[j].pen = end;
            end.x += letters[j].glyph->advance;
        }
    }
}

void TextLayout::Break(std::u32string_view text, float limit, std::vector<Line>& lines) {
    lines.push_back({0, 0});
    // Up to the last place where the line may end: what follows it, and the width before, without the space itself.
    size_t next = 0;
    float widthBefore = 0, width = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        const float advance = letters[i].glyph->advance;
        if (text[i] == '\n') {
            lines.back().width = width;
            lines.push_back({i + 1, 0});
            next = i + 1;
            width = widthBefore = 0;
            continue;
        }
        if (i > lines.back().first && MayBreakBetween(text[i - 1], text[i])) {
            next = i;
            widthBefore = width;
        }
        if (text[i] != ' ' && width + advance > limit && i > lines.back().first) {
            const bool betweenWords = next > lines.back().first;
            lines.back().width = betweenWords ? widthBefore : width;
            lines.push_back({betweenWords ? next : i, 0});
            width = 0;
            for (size_t j = lines.back().first; j < i; ++j) width += letters[j].glyph->advance;
        }
        if (text[i] == ' ') {
            if (next != i) widthBefore = width;
            next = i + 1;
        }
        width += advance;
    }
    lines.back().width = width;
}

Vector2 TextLayout::PenAt(size_t character) const { return character < letters.size() ? letters[character].pen : end; }

void TextLayout::Draw(Painter& painter, const Ref<Material>& material, const Matrix& pose, const Color& color) const {
    for (const Letter& letter : letters) {
        const Font::Glyph& glyph = *letter.glyph;
        if (!glyph.texture) continue;
        const Vector2 corner = letter.pen + glyph.offset;
        painter.Quad(glyph.texture, material, {corner.x, corner.y, glyph.size.x, glyph.size.y}, glyph.textureArea, letter.color * color, pose);
    }
}
