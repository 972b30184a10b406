#pragma once

#include <memory>
#include <string_view>

#include "engine/core/Asset.h"
#include "engine/maths/Color.h"
#include "engine/maths/Rect.h"
#include "engine/maths/Vector2.h"

class Painter;
class Texture;

/// A typeface from `data/fonts`. Letters it lacks come from the game's fallback fonts.
class Font : public Asset {
public:
    static Ref<Font> Load(const std::string& name);
    ~Font() override;

    struct Glyph {
        Ref<Texture> texture;
        Rect pixels;
        /// From the pen's place on the base line to the lower left corner, in pixels.
        Vector2 offset;
        float advance = 0;
    };

    /// A letter at a size in pixels, drawn when first needed.
    const Glyph& GetGlyph(char32_t character, int size) const;
    float LineHeight(int size) const;
    float Ascent(int size) const;
    /// Width and height of a text with its line breaks, in pixels.
    Vector2 Measure(std::string_view text, int size) const;

private:
    struct Face;
    explicit Font(std::string name);
    std::unique_ptr<Face> face;
};
