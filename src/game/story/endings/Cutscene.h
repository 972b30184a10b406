#pragma once

#include "engine/core/Component.h"

class SceneLoad;

/// Plays by itself while the player can only watch, and then goes on to the next scene.
class Cutscene : public Component {
    COMPONENT(Cutscene, Component)
public:
    Ref<SceneLoad> asyncLoad;

    void FirstFrame() override;
    void Disabled() override;
};
