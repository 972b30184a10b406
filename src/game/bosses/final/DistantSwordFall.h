#pragma once

#include "engine/core/Component.h"

/// Lets a giant sword on the horizon fall and sink in. The final boss adds it to each of them when a player with friends has won.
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
