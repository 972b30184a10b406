#pragma once

#include "engine/core/Component.h"
#include "engine/graphics/SortingLayer.h"
#include "engine/maths/Box.h"
#include "engine/maths/Color.h"

class Material;
class Painter;

/// Something that is drawn. Order of drawing: sorting layer, then `order`, then depth from far to near, then age. In a
/// perspective view depth comes before `order`, but for what lies on layers behind "Default": the ground and its marks.
class Renderer : public Component {
    COMPONENT(Renderer, Component)
public:
    /// Inside a mask, or outside of all. In a view with depth `Inside` means behind something solid.
    enum class MaskUse { None, Inside, Outside };

    SortingLayer sortingLayer;
    int order = 0;
    /// Unset: drawn plainly.
    Ref<Material> material;
    /// Values may lie above 1; they are held there only after everything has been multiplied.
    Color color;
    MaskUse maskUse = MaskUse::None;

    /// The upright box around it in the scene, right at any time.
    virtual Box Bounds() const = 0;
    virtual void Draw(Painter& painter) const = 0;
    /// Whether it hides what lies behind it point by point. Such things come first; the order among them makes no difference.
    virtual bool IsSolid() const { return false; }
    /// Whether the last picture showed it.
    bool WasVisible() const { return wasVisible; }

    void Enabled() override;
    void Disabled() override;

private:
    friend class Graphics;
    bool wasVisible = false;
    uint32_t drawPlace = 0;
    uint32_t age = 0;
};
