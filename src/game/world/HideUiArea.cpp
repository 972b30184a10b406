/*
 * Hides the UI when the player is here, and shows it otherwise.
 */
#include "game/world/HideUiArea.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"

void HideUiArea::Affect(bool isHere) { GameController::ShowUi(!isHere); }

REGISTER_COMPONENT(HideUiArea)
