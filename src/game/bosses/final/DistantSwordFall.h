#pragma once

#include "engine/core/Component.h"

/// Lets a giant sword on the horizon fall into the ground, where it slowly sinks on. The final boss adds this to each of them when it is beaten by a player
/// with friends.
class DistantSwordFall : public Component {
    COMPONENT(DistantSwordFall, Component)
public:
    float HIT_GROUND_POS = -9;
    float TARGET_Z_POS = 150;
    float SMOOTH = 0.8f;
    float FALL_SPEED = 60;
    float GROUND_SPEED = 10;
    bool isSwordFalling = false;
    Vector3 targetPos;
    Vector3 refVelocity;
    bool haveHitGround = false;

    void FirstFrame() override;
    void Frame() override;
};
