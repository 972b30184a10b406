#pragma once

#include "game/core/entities/ObjectDistanceLogic.h"

/// Makes its object tremble the more, the nearer the player is.
class ShakeWithDistance : public ObjectDistanceLogic {
    COMPONENT(ShakeWithDistance, ObjectDistanceLogic)
public:
    // How far it trembles from its place when the player is far away, and when he is near.
    float minShake = 0;
    float maxShake = 1;
    Vector3 originalPos;

    void FirstFrame() override;

protected:
    void DoDistanceLogic(float percentDistance) override;
};
