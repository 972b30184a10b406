#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Rect.h"

class Object;
class View;

/// Beside an orthographic Camera: each pixel of the art covers a whole number of screen pixels, the same everywhere, at
/// any window size. The camera then shows a little more or less than its `size` asks for. Things move by screen pixels,
/// not by those of the art, so that nothing trembles while the camera follows. Switch it off for a smooth zoom.
class PixelPerfect : public Component {
    COMPONENT(PixelPerfect, Component)
public:
    float pixelsPerUnit = 16;
    /// What the camera goes along with. While both move evenly it keeps its pixels of the screen, where rounding would
    /// otherwise shift it to and fro by one.
    Ref<Object> followed;

    /// Screen pixels for each of the art's, for a camera that shows so many units from bottom to top.
    int Multiple(float screenHeight, float unitsHigh) const;
    void Fit(View& view, Rect pixels) const;
};
