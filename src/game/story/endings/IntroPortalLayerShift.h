#pragma once

#include "engine/core/Component.h"

/// Lets a layer of the intro portal's picture drift: its FollowPlayer takes it to a target that keeps changing place.
class IntroPortalLayerShift : public Component {
    COMPONENT(IntroPortalLayerShift, Component)
public:
    float randomDiameter = 2;
    // Seconds.
    float minChangeTime = 1;
    float maxChangeTime = 3;
    Ref<Object> target;

    void FirstFrame() override;

private:
    Routine Drift();
};
