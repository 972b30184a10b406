#pragma once

#include "engine/core/Component.h"

/// Something that the camera looks at for a while. When it goes, the camera returns to the player.
class CameraTarget : public Component {
    COMPONENT(CameraTarget, Component)
public:
    void Destroyed() override;
};
