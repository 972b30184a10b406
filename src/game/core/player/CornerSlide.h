#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/maths/Vector2.h"

class Collider;

/// Whoever walks straight against the edge of a gate post, a door frame or a rock is led round it. What can be used is left
/// alone: one presses against that on purpose.
class CornerSlide : public Component {
    COMPONENT(CornerSlide, Component)
public:
    /// He looks so far to each side for a way on.
    float reach = 0.6f;
    /// Part of the force he walks with.
    float strength = 0.7f;

    void PhysicsStep() override;

private:
    std::vector<Ref<Collider>> found;

    /// To the nearer side on which it goes on; zero where it doesn't, or nothing is in the way.
    Vector2 WayRound(Vector2 way);
    bool IsFree(Vector2 place);
};
