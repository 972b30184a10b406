#pragma once

#include "game/core/entities/ObjectDistanceLogic.h"

/// Trembles as the player comes near.
class ShakeWithDistance : public ObjectDistanceLogic {
    COMPONENT(ShakeWithDistance, ObjectDistanceLogic)
public:
    // How far from its place, when he is far and when he is near.
    float minShake = 0;
    float maxShake = 1;
    Vector3 originalPos;

    void FirstFrame() override;

protected:
    void DoDistanceLogic(float percentDistance) override;
};
