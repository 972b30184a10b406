#pragma once

#include <string>

#include "engine/graphics/SpriteMask.h"

class TileMap;

/// A mask in the shape of one ground of the map beside it, to the pixel: what lies on the water shows nowhere else.
class GroundMask : public SpriteMask {
    COMPONENT(GroundMask, SpriteMask)
public:
    /// One of the land's.
    std::string ground;

    void Created() override;
    Box Bounds() const override;
    void Draw(Painter& painter) const override;

protected:
    bool HasShape() const override { return bool(map); }

private:
    Ref<TileMap> map;
};
