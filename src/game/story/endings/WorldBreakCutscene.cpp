#include "game/story/endings/WorldBreakCutscene.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

bool WorldBreakCutscene::ShouldShowAliceScene() {
    return (SaveManager::IsRodazuInShattered() && SaveManager::GetInt("DialogDeckPlayed.3") == 1) || Story::playerNightmare > 3;
}

REGISTER_COMPONENT(WorldBreakCutscene)
