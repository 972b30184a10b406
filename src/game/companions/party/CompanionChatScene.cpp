#include "game/companions/party/CompanionChatScene.h"

#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/save/StoryValues.h"

void CompanionChatScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    repeatLastDialog = true;
}

void CompanionChatScene::FirstFrame() {
    Base::FirstFrame();
    if (!Story::postGame || !GetNPC() || !HasScenePlayed()) return;
    const auto last = GetPersistentSequentialDialogStringAndIndex();
    for (int i = 1; last && i <= last->index; ++i) npc->SetCharacterInt("said." + last->str + std::to_string(i), 0);
}

std::string CompanionChatScene::GetStartingDialogKey() {
    if (Story::postGame) return "postgameChat1";
    // In the city she is through the library's odd door already, and on the last grass there is only one door left.
    if (Scenes::ActiveName() == "PostAbyssalBossScene") return "lastDoorChat1";
    if (Story::worldShattered) return Scenes::ActiveName() == "SurrealShatteredArea" ? "surrealChat1" : "brokenChat1";
    // The first time Joxxi comes only for her book, and back to the door with it.
    const bool isInLibrary = GetNPC() && npc->GetCharacterName() == "StudentFox" && Story::joxxiMachine < JoxxiMachine::JoxxiJoined;
    if (!isInLibrary) return "chat1";
    return Story::joxxiLibraryScene == JoxxiLibrary::FoundBook ? "ownBookChat1" : "bookChat1";
}

REGISTER_COMPONENT(CompanionChatScene)
