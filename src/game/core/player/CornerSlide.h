#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/maths/Vector2.h"

class Collider;

/// Leads the player round the edge of a gate post, a door frame or a rock when he walks straight against it, and along a forest's edge,
/// which goes in steps. What can be used or pushed doesn't lead him round: he presses against that on purpose. But somebody who stands
/// in his way does, after a moment.
class CornerSlide : public Component {
    COMPONENT(CornerSlide, Component)
public:
    /// How far to each side the way on is looked for: just over a tile, for forests and shores go in steps of one.
    float reach = 1.1f;
    /// How strongly the player is moved aside: a part of the force he walks with.
    float strength = 0.7f;
    /// Seconds that he walks against somebody before he goes round him.
    float patience = 0.4f;

    void PhysicsStep() override;

private:
    std::vector<Ref<Collider>> found;
    float heldUpFor = 0;

    /// To the nearer side on which the way goes on; zero where it doesn't, or nothing bars it.
    Vector2 WayRound(Vector2 way);
    bool IsFree(Vector2 place);
};
