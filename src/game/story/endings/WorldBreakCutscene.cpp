/*
 * Marks the world as broken, lets the picture run while the dialog queue waits, and then picks the
 * scene that follows. Continue asks ShouldShowAliceScene once, so that spawn point and scene
 * always belong to the same choice.
 */
#include "game/story/endings/WorldBreakCutscene.h"

#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/NextScene.h"
#include "game/dialog/DialogManager.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void WorldBreakCutscene::FirstFrame() {
    Base::FirstFrame();
    SaveManager::SetCurrentScene(Scenes::ActiveName());
    Story::worldShattered = true;
    Story::bunHealingActive = false;
    Story::regainPartners = false;
    GameController::ShowUi(false, this);
    // The two pauses add up: with the default of 15 seconds, Continue runs after 15.5.
    DialogManager::AddPause(waitBeforeTextStart);
    DialogManager::AddPause(0.5f);
    DialogManager::AddActionTrigger({this, &WorldBreakCutscene::Continue});
}

void WorldBreakCutscene::Continue() {
    AchievementController::UnlockAchievement(AchievementController::BreakTheIsland);
    const bool showsAlice = ShouldShowAliceScene();
    const std::string next = showsAlice ? aliceFlashbackScene : nextSceneName;
    SaveManager::SetSpawnPointByName(showsAlice ? "SleepingBagRespawn" : "");
    SaveManager::SetCurrentScene(next);
    GameSystem::SetFadeInOnSceneLoad(false);
    asyncLoad = NextScene::Load(next);
}

// Either way is enough alone. A playerNightmare of 3 doesn't suffice yet, 4 does, whatever has
// been played.
bool WorldBreakCutscene::ShouldShowAliceScene() { return (Story::bunCrushed && SaveManager::GetInt("DialogDeckPlayed.3") == 1) || Story::playerNightmare > 3; }

REGISTER_COMPONENT(WorldBreakCutscene, FIELDS(waitBeforeTextStart, nextSceneName, aliceFlashbackScene), OPERATIONS(Continue))
