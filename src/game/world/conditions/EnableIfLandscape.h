#pragma once

#include "game/world/conditions/DisableContainer.h"

/// Shows everything below its object only while the screen is wider than high.
class EnableIfLandscape : public DisableContainer {
    COMPONENT(EnableIfLandscape, DisableContainer)
public:
    void Refresh();

    void Enabled() override { Refresh(); }
    void FirstFrame() override;
};
