#pragma once

#include "engine/core/Component.h"

class Camera;

/// Shows enough to either side in an upright window too: there the camera looks on from further away.
class CameraReach : public Component {
    COMPONENT(CameraReach, Component)
public:
    /// World units from left to right.
    float leastWidth = 11.25f;
    /// Times as far, for clips that step back from everything.
    float distance = 1;

    void Created() override;
    void Frame() override;

private:
    Ref<Camera> view;
    float originalSize = 0;
    float shownDistance = 1;
    void Fit();
};
