#include "game/companions/alice/AliceFlashbackController.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"

void AliceFlashbackController::FirstFrame() { HideGear(); }

Routine AliceFlashbackController::HideGear() {
    GameController::DisablePlayerGear();
    // He may put on what the save knows while he wakes up.
    for (int i = 0; i < 3; ++i) co_await EndOfFrame();
    GameController::DisablePlayerGear();
}

REGISTER_COMPONENT(AliceFlashbackController)
