#pragma once

#include <vector>

#include "engine/data/Record.h"
#include "engine/graphics/Renderer.h"

class Sprite;

/// A band along a curve: a rope, an arm, a tongue. Its sprite is laid from each point to the next.
class SpriteShape : public Renderer {
    COMPONENT(SpriteShape, Renderer)
public:
    /// How the curve passes a point: straight to its neighbours, smoothly, or with each side's tangent by itself.
    enum class TangentMode { Linear, Continuous, Broken };
    struct Point {
        RECORD(Point)
        Vector3 position;
        TangentMode tangentMode = TangentMode::Linear;
        /// The band's ends meet here bluntly instead of turning into each other.
        bool corner = false;
        /// Times the sprite's own.
        float height = 1;
        // From the point, towards the one before and the one after.
        Vector3 leftTangent;
        Vector3 rightTangent;
    };

    Ref<Sprite> profile;
    /// Otherwise the last point leads back to the first.
    bool isOpenEnded = true;
    std::vector<Point> points;

    Box Bounds() const override;
    void Draw(Painter& painter) const override;

private:
    /// Between a point and the next, `part` from 0 to 1.
    Vector3 At(size_t index, float part) const;
    Vector2 DirectionAt(size_t index, float part) const;
    /// Where two parts meet, their sides do, too.
    Vector2 SideAt(size_t index, float part) const;
    size_t PartCount() const;
};
