#pragma once

#include "game/world/areas/PlayerAreaCheck.h"

/// Makes the screen tremble as long as the player is in its trigger area.
class VibrateScreenArea : public PlayerAreaCheck {
    COMPONENT(VibrateScreenArea, PlayerAreaCheck)
public:
    float vibrateAmount = 0.1f;

    void Frame() override;
};
