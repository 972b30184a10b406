#include "game/companions/alice/AliceFlashbackController.h"

#include "engine/data/Register.h"
#include "game/core/scene/PlayerGear.h"

void AliceFlashbackController::FirstFrame() { HideGear(); }

Routine AliceFlashbackController::HideGear() {
    PlayerGear::DisablePlayerGear();
    // While the scene starts, others may put the saved gear on the player: it is hidden once more.
    for (int i = 0; i < 3; ++i) co_await EndOfFrame();
    PlayerGear::DisablePlayerGear();
}

REGISTER_COMPONENT(AliceFlashbackController)
