#pragma once

#include "engine/core/Component.h"

/// Stands on an object that the camera looks at for a while. When the object is destroyed, the camera returns to the player.
class CameraTarget : public Component {
    COMPONENT(CameraTarget, Component)
public:
    void Destroyed() override;
};
