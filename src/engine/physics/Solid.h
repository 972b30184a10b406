#pragma once

#include "engine/core/Component.h"

/// A box or a ball with depth, for whoever wants to know its surface. It touches nothing.
class Solid : public Component {
    COMPONENT(Solid, Component)
public:
    enum class Form { Box, Ball };

    Form form = Form::Ball;
    /// Of a ball, the width.
    Vector3 size{1, 1, 1};

    /// A point inside comes back as it is.
    Vector3 ClosestPoint(const Vector3& point) const;
};
