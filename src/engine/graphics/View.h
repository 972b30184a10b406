#pragma once

#include <array>

#include "engine/maths/Box.h"
#include "engine/maths/Matrix.h"

/// How a camera sees the scene. Points in the picture go from -1 to 1 from left to right and from bottom to top.
class View {
public:
    /// A picture whose units are those of the scene: for what is drawn in screen pixels.
    static View Flat(float width, float height);

    bool isOrthographic = true;
    /// Corners of shapes are moved to whole pixels of the picture.
    bool snapsToPixels = false;
    /// Half the width and height that can be seen: of the scene, or at a distance of 1 for a perspective view.
    Vector2 reach{1, 1};
    float nearPlane = 0;
    float farPlane = 1;
    /// The camera's place and axes, which have length 1.
    Matrix pose;

    /// z is the distance in front of the camera.
    Vector3 ToPicture(const Vector3& point) const;
    Vector3 FromPicture(const Vector3& point) const;
    float Distance(const Vector3& point) const { return Dot(point - pose.origin, pose.forward); }
    /// Whether any of the box may be seen.
    bool Shows(const Box& box) const;
    /// The upright box around all that can be seen between two distances.
    Box Area(float fromDistance, float toDistance) const;
    /// For the graphics card, column by column.
    std::array<float, 16> ClipMatrix() const;
};
