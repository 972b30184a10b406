#pragma once

#include "game/core/Hittable.h"

/// The player's body.
class Player : public Hittable {
    COMPONENT(Player, Hittable)
};
