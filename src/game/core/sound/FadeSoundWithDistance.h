#pragma once

#include "game/core/entities/ObjectDistanceLogic.h"

/// On an AudioSource that belongs to a place: it is heard near there, and from `maxDistance` on not at all.
class FadeSoundWithDistance : public ObjectDistanceLogic {
    COMPONENT(FadeSoundWithDistance, ObjectDistanceLogic)
public:
    float loudest = 1;

protected:
    void DoDistanceLogic(float percentDistance) override;
};
