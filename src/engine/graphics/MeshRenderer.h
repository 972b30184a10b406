#pragma once

#include <vector>

#include "engine/graphics/Renderer.h"

class Mesh;

/// Shows a solid form at its object's place.
class MeshRenderer : public Renderer {
    COMPONENT(MeshRenderer, Renderer)
public:
    Ref<Mesh> mesh;
    /// One for each of the mesh's slots; those without one have the renderer's own material.
    std::vector<Ref<Material>> materials;

    bool IsSolid() const override { return true; }
    Box Bounds() const override;
    void Draw(Painter& painter) const override;
};
