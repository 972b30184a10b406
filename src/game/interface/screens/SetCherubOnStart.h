#pragma once

#include <string>

#include "engine/core/Component.h"

/// Gives the scene's pause menu its pictures.
class SetCherubOnStart : public Component {
    COMPONENT(SetCherubOnStart, Component)
public:
    std::string id = "Empty";

    void FirstFrame() override;
};

/// Changes them when the player comes here.
class SetCherubArea : public Component {
    COMPONENT(SetCherubArea, Component)
public:
    std::string id = "Empty";

    void TriggerEnter(Ref<Collider> other) override;
};
