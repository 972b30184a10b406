#include "game/interface/HudController.h"

#include "engine/data/Register.h"

void HudController::FirstFrame() {}
void HudController::Frame() {}

void HudController::ShowUi(bool enable) { isUiHidden = !enable; }

REGISTER_COMPONENT(HudController)
