#pragma once

#include <string>

#include "engine/core/Component.h"

/// It is remembered until the game is closed that the player has come here.
class SetSessionwideValueArea : public Component {
    COMPONENT(SetSessionwideValueArea, Component)
public:
    std::string key;
    float value = 0;

    void TriggerEnter(Ref<Collider> other) override;
};
