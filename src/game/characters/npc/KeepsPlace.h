#pragma once

#include "engine/core/Component.h"

class FollowingDialog;

/// Whoever has pushed somebody aside finds him at his place again the next time he comes by.
class KeepsPlace : public Component {
    COMPONENT(KeepsPlace, Component)
public:
    /// Where he would stand if nobody had pushed him.
    Vector3 place;

    void FirstFrame() override;
    void PhysicsStep() override;
    void Frame() override;

private:
    Ref<FollowingDialog> npc;
    Vector3 lastPosition;

    bool StandsStill() const;
    bool IsMovedByPush(Vector2 way) const;
    bool IsUnseen() const;
};
