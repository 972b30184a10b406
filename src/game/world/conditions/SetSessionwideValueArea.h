#pragma once

#include <string>

#include "engine/core/Component.h"

/// Sets a number when the player enters its trigger area. The game forgets it when it is closed; EnableIfSessionwideValue asks for it.
class SetSessionwideValueArea : public Component {
    COMPONENT(SetSessionwideValueArea, Component)
public:
    std::string key;
    float value = 0;

    void TriggerEnter(Ref<Collider> other) override;
};
