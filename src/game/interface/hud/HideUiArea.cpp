/*
 * Claims the HUD's hiding in its own name while the player is here.
 */
#include "game/interface/hud/HideUiArea.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"

void HideUiArea::Affect(bool isHere) { GameController::ShowUi(!isHere, this); }

REGISTER_COMPONENT(HideUiArea)
