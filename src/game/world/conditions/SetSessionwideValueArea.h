#pragma once

#include <string>

#include "engine/core/Component.h"

/// Sets a number when the player enters its trigger area, for EnableIfSessionwideValue. It is forgotten when the game is closed.
class SetSessionwideValueArea : public Component {
    COMPONENT(SetSessionwideValueArea, Component)
public:
    std::string key;
    float value = 0;

    void TriggerEnter(Ref<Collider> other) override;
};
