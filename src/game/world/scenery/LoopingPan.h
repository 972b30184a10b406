#pragma once

#include "engine/core/Component.h"

/// Moves its object on and on. Once it has gone far enough, it is back where it began: clouds, gusts.
class LoopingPan : public Component {
    COMPONENT(LoopingPan, Component)
public:
    /// Units a second.
    Vector3 velocity;
    float loopDistance = 8;
    /// If set, the object goes back when it has passed this one, however far that is.
    Ref<Object> loopPosition;
    /// Whether it passes `loopPosition` to the left, otherwise to the right.
    bool whenLeftOfPosition = true;
    Vector3 startPosition;

    void FirstFrame() override;
    void PhysicsStep() override;

private:
    bool IsThrough() const;
};
