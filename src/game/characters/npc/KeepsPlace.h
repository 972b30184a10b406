#pragma once

#include "engine/core/Component.h"

class FollowingDialog;

/// Somebody who doesn't like to be pushed aside. He gives way slowly, so that he never bars the player's way for good, and is at
/// his place again the next time the player comes by.
class KeepsPlace : public Component {
    COMPONENT(KeepsPlace, Component)
public:
    /// The force that he sets against each unit of speed he is pushed at.
    float firmness = 5;
    /// Where he would stand if nobody had pushed him.
    Vector3 place;

    void FirstFrame() override;
    void PhysicsStep() override;

private:
    Ref<FollowingDialog> npc;
    Vector3 lastPosition;

    bool StandsStill() const;
    bool IsMovedByPush(Vector2 way) const;
    void GoBack();
};
