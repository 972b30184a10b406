#pragma once

#include "engine/graphics/Renderer.h"
#include "engine/graphics/TextLayout.h"

/// A text that stands in the scene. Its letters have the pixels of the game's pictures.
class TextMesh : public Renderer {
    COMPONENT(TextMesh, Renderer)
public:
    /// The point of the text that lies on the object.
    enum class Anchor { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

    std::string text;
    /// Unset: the game's first one.
    Ref<Font> font;
    int fontSize = 12;
    /// World units to 16 pixels of a letter.
    float characterSize = 1;
    Anchor anchor = Anchor::Center;
    TextAlignment alignment = TextAlignment::Center;
    /// Reads "<color=#RRGGBB>...</color>" as colour.
    bool usesMarkup = false;

    Box Bounds() const override;
    void Draw(Painter& painter) const override;

private:
    TextLayout LayOut() const { return TextLayout(text, {.font = font, .size = fontSize, .alignment = alignment, .usesMarkup = usesMarkup}); }
    /// From pixels of the text to places in the scene.
    Matrix PoseOf(const TextLayout& layout) const;
};
