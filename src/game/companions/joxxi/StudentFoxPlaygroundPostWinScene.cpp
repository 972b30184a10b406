#include "game/companions/joxxi/StudentFoxPlaygroundPostWinScene.h"

#include "engine/data/Register.h"
#include "game/core/scene/ScenePlayer.h"

void StudentFoxPlaygroundPostWinScene::EndScene() {
    Base::EndScene();
    // The fort took the player's control in this scene's name when it broke.
    ScenePlayer::EnablePlayerControl(true, this);
}

REGISTER_COMPONENT(StudentFoxPlaygroundPostWinScene)
