#include "game/companions/party/CompanionChatScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/save/StoryValues.h"

void CompanionChatScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    repeatLastDialog = true;
}

std::string CompanionChatScene::GetStartingDialogKey() {
    if (Story::postGame) return "postgameChat1";
    if (Story::worldShattered) return "brokenChat1";
    // The first time Joxxi comes only as far as her book.
    const bool isLookingForBook = GetNPC() && npc->GetCharacterName() == "StudentFox" && Story::joxxiMachine < JoxxiMachine::JoxxiJoined;
    return isLookingForBook ? "bookChat1" : "chat1";
}

REGISTER_COMPONENT(CompanionChatScene)
