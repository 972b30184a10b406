#pragma once

#include "engine/core/Component.h"

/// Writes the game's version into the label beside it.
class SystemInfoDislay : public Component {
    COMPONENT(SystemInfoDislay, Component)
public:
    void FirstFrame() override;
};
