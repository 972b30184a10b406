#pragma once

#include "engine/core/Component.h"

/// Drifts on and on: far enough, it is back where it began.
class LoopingPan : public Component {
    COMPONENT(LoopingPan, Component)
public:
    /// Units a second.
    Vector3 velocity;
    float loopDistance = 8;
    /// It goes back when it has passed this one, however far that is.
    Ref<Object> loopPosition;
    bool whenLeftOfPosition = true;
    Vector3 startPosition;

    void FirstFrame() override;
    void PhysicsStep() override;

private:
    bool IsThrough() const;
};
