#pragma once

#include <string>

#include "engine/core/Component.h"

/// A scene that the player leaves with the action button.
class ClickToChangeScene : public Component {
    COMPONENT(ClickToChangeScene, Component)
public:
    /// Without a scene named: the same one again, not the next on the game's list.
    bool reloadThisScene = false;
    /// Leaves as soon as it is switched on.
    bool SKIP_THIS_SCENE = false;
    std::string specificScene;

    void GoToNextScene();

    void Enabled() override;
    void Frame() override;
};
