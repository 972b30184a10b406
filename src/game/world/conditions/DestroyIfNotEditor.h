#pragma once

#include "engine/core/Component.h"

/// Removes its object as soon as the scene is loaded: for what only helps those who build the scene.
class DestroyIfNotEditor : public Component {
    COMPONENT(DestroyIfNotEditor, Component)
public:
    void Created() override;
};

/// Destroys its object when that is switched off.
class DestroyOnDisable : public Component {
    COMPONENT(DestroyOnDisable, Component)
public:
    void Disabled() override;
};
