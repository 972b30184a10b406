#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Color.h"

class Material;
class Painter;

/// What can be seen in a canvas: an image or a label, one on each object. Outside a canvas it draws nothing and waits.
class CanvasElement : public Component {
    COMPONENT(CanvasElement, Component)
public:
    Color color;
    Ref<Material> material;
    /// Pointer and touch meet it: the control it belongs to gets them, and nothing behind it does.
    bool catchesPointer = true;

    /// `tint` holds the alpha of the groups around it.
    virtual void Draw(Painter& painter, const Color& tint) const = 0;

    void Created() override;

private:
    friend class Canvas;
    friend class Control;
    /// From the control whose state it shows.
    Color stateTint;
};
