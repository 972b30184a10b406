#pragma once

#include "game/world/conditions/DisableContainer.h"

/// What only a wide screen shows.
class EnableIfLandscape : public DisableContainer {
    COMPONENT(EnableIfLandscape, DisableContainer)
public:
    void Refresh();

    void Enabled() override { Refresh(); }
    void FirstFrame() override;
};
