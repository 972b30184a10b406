#pragma once

#include "engine/core/Component.h"

/// On what only helps to build a scene: the game never shows it.
class DestroyIfNotEditor : public Component {
    COMPONENT(DestroyIfNotEditor, Component)
public:
    void Created() override;
};

/// Whoever switches it off is rid of it.
class DestroyOnDisable : public Component {
    COMPONENT(DestroyOnDisable, Component)
public:
    void Disabled() override;
};
