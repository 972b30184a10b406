#pragma once

#include "engine/canvas/CanvasElement.h"

class Sprite;

/// A sprite over the rectangle of its object, or plain colour without one.
class Image : public CanvasElement {
    COMPONENT(Image, CanvasElement)
public:
    /// Sliced keeps the sprite's borders; Tiled repeats the sprite; Filled shows a part of it, as a gauge does.
    enum class Mode { Simple, Sliced, Tiled, Filled };
    enum class Side { Left, Right, Bottom, Top };

    Ref<Sprite> sprite;
    Mode mode = Mode::Simple;
    /// For Filled: how much of it, and from where on.
    float fill = 1;
    Side fillFrom = Side::Left;
    /// A Simple one isn't pulled out of shape: it is drawn as large as whole pixels allow, in the middle.
    bool keepsShape = false;

    void Draw(Painter& painter, const Color& tint) const override;

private:
    friend class Control;
    /// Shown in its place while the control it belongs to is in some state.
    Ref<Sprite> stateSprite;
};
