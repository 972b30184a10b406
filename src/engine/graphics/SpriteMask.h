#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Component.h"
#include "engine/graphics/SortingLayer.h"
#include "engine/maths/Box.h"

class Painter;
class Renderer;
class Sprite;

/// A shape that cuts sprites: renderers with `maskUse` Inside show only within all such shapes together, those with
/// Outside only beyond them.
class SpriteMask : public Component {
    COMPONENT(SpriteMask, Component)
public:
    Ref<Sprite> sprite;
    /// Acts only on renderers from the back to the front, both included, by sorting layer and order.
    bool isLimited = false;
    SortingLayer backLayer;
    int backOrder = 0;
    SortingLayer frontLayer;
    int frontOrder = 0;

    /// Those that run, in no order: there are as many as trees, and each picture looks for those in its view.
    static const std::vector<SpriteMask*>& Running();
    bool ActsOn(const Renderer& renderer) const;
    virtual Box Bounds() const;
    virtual void Draw(Painter& painter) const;

    void Enabled() override;
    void Disabled() override;

protected:
    virtual bool HasShape() const { return bool(sprite); }

private:
    /// In the list of those that run.
    uint32_t listPlace = 0;
};
