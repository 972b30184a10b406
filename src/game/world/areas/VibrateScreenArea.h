#pragma once

#include "game/world/areas/PlayerAreaCheck.h"

/// The ground trembles as long as the player is here.
class VibrateScreenArea : public PlayerAreaCheck {
    COMPONENT(VibrateScreenArea, PlayerAreaCheck)
public:
    float vibrateAmount = 0.1f;

    void Frame() override;
};
