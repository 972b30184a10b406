#pragma once

#include "engine/core/Component.h"

/// Decides whether the player, after a death, dreams before he wakes.
class NightmareController : public Component {
    COMPONENT(NightmareController, Component)
public:
    /// Covers the screen until it is decided.
    Ref<Object> backupScreenBlack;

    /// True when a nightmare has taken over; it then places the player itself.
    virtual bool CheckForNightmares();
};
