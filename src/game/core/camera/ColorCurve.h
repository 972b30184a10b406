#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Color.h"
#include "engine/maths/Curve.h"
#include "game/core/scene/ScreenEffects.h"

/// A way to colour the whole picture, for ScreenEffects::ChangeColor. Those that many scenes use are templates in
/// `data/colors`. Two of them are never the same one, even if all their values agree.
class ColorCurve : public Component {
    COMPONENT(ColorCurve, Component)
public:
    /// Slow at both ends: a little more contrast.
    static Curve Soft() { return Curve({{0, 0}, {1, 1}}); }

    float Saturation = 1;
    Curve Red = Soft();
    Curve Green = Soft();
    Curve Blue = Soft();
    // For what lies far away, where the camera's ColorCurves use depth.
    Curve RedDepth = Soft();
    Curve GreenDepth = Soft();
    Curve BlueDepth = Soft();
    Curve ZCurve = Soft();
    // Where they replace one colour.
    Color SelectiveFromColor;
    Color SelectiveToColor;
};
