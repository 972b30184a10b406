/*
 * Leaves the scene on a button press, or at once when SKIP_THIS_SCENE is set, by way of
 * GoToNextScene, which can also be called as a registered operation.
 */
#include "game/interface/screens/ClickToChangeScene.h"

#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/scene/NextScene.h"

void ClickToChangeScene::Enabled() {
    if (SKIP_THIS_SCENE) GoToNextScene();
}

void ClickToChangeScene::Frame() {
    if (VirtualInput::GetButtonDown("ControllerAction") || VirtualInput::GetButtonDown("Action")) GoToNextScene();
}

// A `specificScene` wins over `reloadThisScene`; with neither, scene 3 leads to scene 4.
void ClickToChangeScene::GoToNextScene() {
    if (!specificScene.empty()) {
        NextScene::Load(specificScene);
    } else if (reloadThisScene) {
        Scenes::Load(Scenes::ActiveName());
    } else {
        Scenes::Load(Scenes::ActiveIndex() + 1);
    }
}

REGISTER_COMPONENT(ClickToChangeScene, FIELDS(reloadThisScene, SKIP_THIS_SCENE, specificScene), OPERATIONS(GoToNextScene))
