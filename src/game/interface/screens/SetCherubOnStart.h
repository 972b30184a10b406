#pragma once

#include <string>

#include "engine/core/Component.h"

/// Chooses the pictures beside the pause menu when the scene starts: see PauseController.
class SetCherubOnStart : public Component {
    COMPONENT(SetCherubOnStart, Component)
public:
    std::string id = "Empty";

    void FirstFrame() override;
};

/// Changes the pictures beside the pause menu when the player comes into the trigger area.
class SetCherubArea : public Component {
    COMPONENT(SetCherubArea, Component)
public:
    std::string id = "Empty";

    void TriggerEnter(Ref<Collider> other) override;
};
