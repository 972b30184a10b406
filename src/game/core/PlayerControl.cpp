/*
 * Derives the facing angle by measuring from the zero vector to direction, and registers
 * PlayerControl.
 */
#include "game/core/PlayerControl.h"

#include "engine/data/Register.h"
#include "game/save/GameTools.h"

float PlayerControl::GetAngleFacing() const { return GameTools::GetAngleBetween({}, direction); }

REGISTER_COMPONENT(PlayerControl)
