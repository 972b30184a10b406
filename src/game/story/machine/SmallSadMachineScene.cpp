/*
 * Lets the scene play only while there are sequential dialog keys to say, and puts the machine
 * away before the base ends the scene.
 */
#include "game/story/machine/SmallSadMachineScene.h"

#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

bool SmallSadMachineScene::CanPlayScene() { return Base::CanPlayScene() && !GetPersistentSequentialDialogKeys().empty(); }

void SmallSadMachineScene::EndScene() {
    ScenePlayer::playerControl->PutAwaySadMachine();
    Base::EndScene();
}

REGISTER_COMPONENT(SmallSadMachineScene)
