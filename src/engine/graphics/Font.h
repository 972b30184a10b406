#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/maths/Rect.h"
#include "engine/maths/Vector2.h"

class Texture;

/// A typeface from `data/fonts`. Letters it lacks come from the game's other fonts.
///
/// A typeface made of pixels stays made of pixels: it comes in whole multiples of its own size, and any other size means
/// the nearest one.
class Font : public Asset {
public:
    static Ref<Font> Load(const std::string& name);
    /// The first of the game's fonts.
    static Ref<Font> Default();
    ~Font() override;

    struct Glyph {
        /// None for spaces.
        Ref<Texture> texture;
        /// Its part of the texture, from 0 to 1.
        Rect textureArea;
        /// From the pen's place on the base line to the lower left corner.
        Vector2 offset;
        Vector2 size;
        /// From one pen's place to the next.
        float advance = 0;
    };

    /// Whether this font or another of the game's has the letter. In place of one that none has stands a question mark.
    bool CanDraw(char32_t character) const;
    /// A letter at a size in pixels, drawn when first needed.
    const Glyph& GetGlyph(char32_t character, int size) const;
    /// From one base line to the next.
    float LineHeight(int size) const;
    /// From the top of a line to its base line.
    float Ascent(int size) const;
    /// Width and height of a text with its line breaks, in pixels.
    Vector2 Measure(std::string_view text, int size) const;

private:
    friend class Engine;
    struct Face;

    explicit Font(std::string name, std::unique_ptr<Face> face);
    /// The fonts that the game's settings list.
    static void SetNames(std::vector<std::string> names);
    /// Waits for those still being read: the next run may have its data elsewhere.
    static void Stop();
    Glyph Make(char32_t character, int size) const;
    /// Itself, if it has the letter, or else the first other font that does.
    const Font* FindFor(char32_t character) const;

    std::unique_ptr<Face> face;
};
