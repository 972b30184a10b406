#pragma once

#include <string>

#include "engine/core/Component.h"

/// Leads to another scene when the player presses the action button, or at once, as at the end of the credits.
class ClickToChangeScene : public Component {
    COMPONENT(ClickToChangeScene, Component)
public:
    /// Without a `specificScene`: starts the same scene again, and not the next one on the game's list.
    bool reloadThisScene = false;
    /// Leaves the scene as soon as this is switched on.
    bool SKIP_THIS_SCENE = false;
    std::string specificScene;

    void GoToNextScene();

    void Enabled() override;
    void Frame() override;
};
