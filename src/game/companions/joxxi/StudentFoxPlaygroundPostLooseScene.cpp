#include "game/companions/joxxi/StudentFoxPlaygroundPostLooseScene.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

void StudentFoxPlaygroundPostLooseScene::EndScene() {
    Base::EndScene();
    SaveManager::SetRegainPartners(true);
}

REGISTER_COMPONENT(StudentFoxPlaygroundPostLooseScene)
