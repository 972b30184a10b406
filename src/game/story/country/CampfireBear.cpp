/*
 * Puts the post-game lines in place of the bear's usual chat once the story has got that far, and
 * otherwise leaves the choice to the base class.
 */
#include "game/story/country/CampfireBear.h"

#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

void CampfireBearChatScene::SayDialogOnSceneStart(bool isAsynch) {
    if (Story::postGame) startingDialogKey = "postgame1";
    Base::SayDialogOnSceneStart(isAsynch);
}

NextPoint CampfireBearChatScene::GetNextPoint(const std::string& point) {
    // A talk that stood at intro4 or intro5 when the post-game began goes over to the new lines
    // too.
    if (Story::postGame && (point.empty() || point == "intro4" || point == "intro5")) return {"postgame1"};
    if (point == "postgame4") return {"postgame4"};
    return Base::GetNextPoint(point);
}

REGISTER_COMPONENT(CampfireBear)
REGISTER_COMPONENT(CampfireBearChatScene)
