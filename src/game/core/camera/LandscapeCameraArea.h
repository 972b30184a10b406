#pragma once

#include <string>

#include "engine/core/Component.h"

class PlayerAreaCheck;

/// Changes how the camera looks at things in here, on wide screens that show little of the height.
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
