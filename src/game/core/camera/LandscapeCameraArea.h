#pragma once

#include <string>

#include "engine/core/Component.h"

class PlayerAreaCheck;

/// Puts the camera into another animation state while the player is in an area, on wide screens that show little of the height.
class LandscapeCameraArea : public Component {
    COMPONENT(LandscapeCameraArea, Component)
public:
    std::string animState;
    float transitionTime = 0.25f;
    Ref<PlayerAreaCheck> playerAreaCheck;

    void OnPlayerEnter();
    void OnPlayerLeave();
    void OnScreenReorient();

    void FirstFrame() override;
};
