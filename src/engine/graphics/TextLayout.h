#pragma once

#include <string_view>
#include <vector>

#include "engine/graphics/Font.h"
#include "engine/maths/Color.h"
#include "engine/maths/Maths.h"
#include "engine/maths/Matrix.h"

class Material;
class Painter;

enum class TextAlignment { Left, Center, Right };

/// A text set in lines. Places are pixels from its top left corner, with y pointing up, so that they are 0 or below.
class TextLayout {
public:
    struct Style {
        Ref<Font> font;
        int size = 12;
        TextAlignment alignment = TextAlignment::Left;
        /// Lines longer than this are broken, between words or Japanese phrases if possible.
        float width = Infinity;
        /// Reads "<color=#RRGGBB>...</color>" as colour.
        bool usesMarkup = false;
    };

    TextLayout(std::string_view text, const Style& style);

    /// Whether a line may end between these two, besides at spaces, which Japanese hasn't: after a mark, and where hiragana,
    /// in which words end, go over into what a new one begins with.
    static bool BeginsPhrase(char32_t before, char32_t after);
    /// Whether a phrase may break there that is longer than a line.
    static bool MayBreakBetween(char32_t before, char32_t after);

    /// As wide as the longest line.
    Vector2 Size() const { return size; }
    /// The pen's place on the base line before a character, or at the end of the text.
    Vector2 PenAt(size_t character) const;
    /// The pose turns the layout's pixels into the places drawn at.
    void Draw(Painter& painter, const Ref<Material>& material, const Matrix& pose, const Color& color) const;

private:
    struct Letter {
        const Font::Glyph* glyph;
        Vector2 pen;
        Color color;
    };
    struct Line {
        size_t first;
        float width;
    };

    void Break(std::u32string_view text, float limit, std::vector<Line>& lines);

    std::vector<Letter> letters;
    Vector2 end;
    Vector2 size;
};
