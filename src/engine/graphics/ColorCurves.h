#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/maths/Color.h"
#include "engine/maths/Curve.h"

/// Grades all that the camera on its object has drawn. Each curve turns the old amount of its colour, 0 to 1, into the
/// new one.
class ColorCurves : public Component {
    COMPONENT(ColorCurves, Component)
public:
    /// 0 is grey, 1 leaves colours as they are, 5 is the most.
    float saturation = 1;
    Curve red = Curve::Linear(0, 0, 1, 1);
    Curve green = Curve::Linear(0, 0, 1, 1);
    Curve blue = Curve::Linear(0, 0, 1, 1);

    /// A second set of curves for what lies far away. `depth` says how much it counts, from the near plane (0) to the far
    /// one (1).
    bool usesDepth = false;
    Curve redDepth = Curve::Linear(0, 0, 1, 1);
    Curve greenDepth = Curve::Linear(0, 0, 1, 1);
    Curve blueDepth = Curve::Linear(0, 0, 1, 1);
    Curve depth = Curve::Linear(0, 0, 1, 1);

    /// Turns one colour, and a little of those near it, into another.
    bool isSelective = false;
    Color selectiveFrom;
    Color selectiveTo;

    /// Takes changed curves over; the other values count at once.
    void Rebuild();

    void Created() override;

private:
    friend class CameraEffects;
    friend class Graphics;
    static constexpr size_t Steps = 256;

    bool ChangesAnything() const;
    /// Two rows of red, green, blue: near and far. The alpha of the first one holds `depth`.
    std::vector<unsigned char> table;
    bool isStraight = true;
};
