#pragma once

#include "engine/graphics/SolidRenderer.h"

class Mesh;

/// Shows a solid form at its object's place.
class MeshRenderer : public SolidRenderer {
    COMPONENT(MeshRenderer, SolidRenderer)
public:
    Ref<Mesh> mesh;

    Box Bounds() const override;
    void Draw(Painter& painter) const override;
};
