#pragma once

#include "engine/core/Component.h"

class Camera;

/// On a camera: shows the scene from further away in an upright window, so that enough can be seen to either side.
class CameraReach : public Component {
    COMPONENT(CameraReach, Component)
public:
    /// World units from left to right.
    float leastWidth = 11.25f;
    /// So many times further away than usual: set by clips in which the camera steps back.
    float distance = 1;

    void Created() override;
    void Frame() override;

private:
    Ref<Camera> view;
    float originalSize = 0;
    float shownDistance = 1;
    void Fit();
};
