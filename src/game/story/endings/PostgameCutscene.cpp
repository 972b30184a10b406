/*
 * Writes the finished game's state first and shows the island afterwards. FirstFrame saves the
 * story values, then puts a pause and a trigger into the dialog queue. The trigger runs Continue,
 * which starts the ShowIsland coroutine: it lifts the black screen for a while, covers the island
 * again and loads the next scene.
 */
#include "game/story/endings/PostgameCutscene.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/NextScene.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void PostgameCutscene::FirstFrame() {
    Base::FirstFrame();
    GameController::ShowUi(false, this);
    SavePostgame();
    // Both calls only queue something, so Continue runs once the pause has passed, after 2 seconds
    // by default.
    DialogManager::AddPause(waitBeforeIslandShow);
    DialogManager::AddActionTrigger({this, &PostgameCutscene::Continue});
    AchievementController::UnlockAchievement(AchievementController::FixTheIsland);
}

// The cutscene can run more than once, so values are set outright rather than counted up.
void PostgameCutscene::SavePostgame() const {
    Story::postGame = true;
    Story::regainPartners = true;
    Story::worldShattered = false;
    PartnerManager::ClearPartners();
    // Nor does anybody still wait at Rodazu's.
    for (const char* each : {"PartnerRegain.ExploreFriend", "PartnerRegain.StudentFox"}) SaveManager::SetInt(each, 0);
    Story::postgamePortal = PostgamePortal::Waits;
    SaveManager::SetSpawnPointByName("");
    Story::assessBunSpawn = true;
    if (removeSadMachineItemProp) InventoryManager::LooseItem(removeSadMachineItemProp);
    // After a quit in this cutscene it plays again, and the machine is in the bag already.
    if (sadMachineItem && !InventoryManager::HasItem(sadMachineItem)) InventoryManager::GainItem(sadMachineItem);
    SaveManager::SetCurrentHealth(SaveManager::GetMaxHealth());
    SaveManager::SetInt("BunPostgameDialog", 1);
    Story::townsfolkInLibrary = false;
    // The town needs no election any more: by now she is its mayor.
    if (Story::joxxiMachine < JoxxiMachine::JoxxiIsMayor) Story::joxxiMachine = JoxxiMachine::JoxxiIsMayor;
    // Only these two states turn into Past. In any other the cage keeps the value it has.
    if (Story::trollCage == TrollCage::Shut || Story::trollCage == TrollCage::Open) Story::trollCage = TrollCage::Past;
    DialogManager::RefreshPostgame();
}

void PostgameCutscene::Continue() { ShowIsland(); }

Routine PostgameCutscene::ShowIsland() {
    if (blackScreen) blackScreen->SetActive(false);
    if (musicChunk) musicChunk->Play();
    co_await Seconds(islandSceneDuration);
    // The picture goes dark before the music stops, and stays dark through the last wait and the
    // start of the loading.
    if (blackScreen) blackScreen->SetActive(true);
    AudioManager::StopMusic();
    co_await Seconds(postIslandSceneWait);
    // From now on the save leads to the next scene, not to the ending.
    SaveManager::SetCurrentScene(nextSceneName);
    asyncLoad = NextScene::Load(nextSceneName);
}

REGISTER_COMPONENT(PostgameCutscene,
                   FIELDS(waitBeforeIslandShow, islandSceneDuration, postIslandSceneWait, nextSceneName, blackScreen, musicChunk, sadMachineItem,
                          removeSadMachineItemProp),
                   OPERATIONS(Continue))
