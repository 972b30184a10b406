#pragma once

#include <vector>

#include "engine/graphics/Renderer.h"

class Texture;

/// Four corners with a colour each, going round from the lower left: for light shafts and gradients.
class MeshQuad : public Renderer {
    COMPONENT(MeshQuad, Renderer)
public:
    /// Unset: plain colour.
    Ref<Texture> texture;
    std::vector<Vector3> corners{{-0.5f, -0.5f}, {0.5f, -0.5f}, {0.5f, 0.5f}, {-0.5f, 0.5f}};
    /// Missing ones are white. The renderer's own colour is multiplied with them.
    std::vector<Color> colors;

    Box Bounds() const override;
    void Draw(Painter& painter) const override;
};
