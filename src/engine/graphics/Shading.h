#pragma once

#include <span>
#include <vector>

#include "engine/graphics/Painter.h"

class View;

/// Draws solid things as all lights fall on them. How bright a corner is picks its colour from the material's `texture`, a
/// row from dark to light: that gives the hard bands of pixel art.
class Shading {
public:
    explicit Shading(Painter& painter);

    void Add(const Vector3& position, const Vector3& normal) { corners.push_back({position, {Brightness(position, normal), 0.5f}, color}); }
    /// Triangles between the corners added so far.
    void Draw(const Ref<Material>& material, std::span<const uint32_t> triangles) const;

    Color color;

private:
    struct Shine {
        Vector3 direction;
        float strength;
        float rim;
    };
    float Brightness(const Vector3& position, const Vector3& normal) const;

    Painter& painter;
    const View& view;
    std::vector<Shine> lights;
    std::vector<Painter::Corner> corners;
};
