/*
 * Sets regainPartners after the base ending, whether or not the talk reached JoinPlayer.
 */
#include "game/companions/joxxi/StudentFoxPlaygroundPostLooseScene.h"

#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

void StudentFoxPlaygroundPostLooseScene::EndScene() {
    Base::EndScene();
    Story::regainPartners = true;
}

REGISTER_COMPONENT(StudentFoxPlaygroundPostLooseScene)
