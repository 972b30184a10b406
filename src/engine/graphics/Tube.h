#pragma once

#include "engine/graphics/SolidRenderer.h"
#include "engine/maths/Curve.h"

/// A round, solid line that bends through points of the scene: a leg, an arm, a rope.
class Tube : public SolidRenderer {
    COMPONENT(Tube, SolidRenderer)
public:
    std::vector<Vector3> points;
    /// Half its width along the way, from 0 at the first point to 1 at the last.
    Curve thickness = Curve::Linear(0, 0.5f, 1, 0.5f);
    /// Straight pieces between two points; more make a smoother bend.
    int pieces = 4;
    /// How many sides it has all round.
    int sides = 8;

    Box Bounds() const override;
    void Draw(Painter& painter) const override;

private:
    Vector3 PointAt(float place) const;
};
