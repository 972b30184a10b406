#pragma once

#include "engine/canvas/CanvasElement.h"
#include "engine/graphics/TextLayout.h"

class Font;

/// A text in a canvas. It may stick out of its rectangle.
class Label : public CanvasElement {
    COMPONENT(Label, CanvasElement)
public:
    std::string text;
    /// Unset: the game's first one.
    Ref<Font> font;
    /// In canvas units. Letters made of pixels come in whole multiples of their own size, whichever is nearest.
    int fontSize = 12;
    TextAlignment alignment = TextAlignment::Center;
    /// Where the text stands in a rectangle higher than itself.
    enum class Place { Top, Middle, Bottom };
    Place place = Place::Middle;
    /// Begins a new line where the rectangle ends.
    bool wraps = true;
    /// Reads "<color=#RRGGBB>...</color>" as colour.
    bool usesMarkup = false;

    /// Width and height that the text takes up, in canvas units.
    Vector2 TextSize() const;
    /// Where a letter begins, as seen from the own object; the end of the text for its length.
    Vector2 PlaceOf(int character) const;

    void Draw(Painter& painter, const Color& tint) const override;

private:
    struct Set;
    Set SetText() const;
};
