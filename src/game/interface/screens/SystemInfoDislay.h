#pragma once

#include "engine/core/Component.h"

/// The game's version, in the label beside it.
class SystemInfoDislay : public Component {
    COMPONENT(SystemInfoDislay, Component)
public:
    void FirstFrame() override;
};
