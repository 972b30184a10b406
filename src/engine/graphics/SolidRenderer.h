#pragma once

#include <vector>

#include "engine/graphics/Renderer.h"

/// Base of what has depth. It hides what lies behind it point by point, and lights shine on it: see Shading.
class SolidRenderer : public Renderer {
    COMPONENT(SolidRenderer, Renderer)
public:
    /// One for each slot of its form; those without one have the renderer's own material.
    std::vector<Ref<Material>> materials;

    bool IsSolid() const override { return true; }

protected:
    Ref<Material> MaterialOf(size_t slot) const;
};
