/*
 * Plays the talk at Riviz' house as a fixed chain of points whose ending depends on the version. A
 * sandwich can be given only during part of it, and its reply leads back into the same ending. The
 * story results are saved when the ending is chosen and again in EndScene().
 */
#include "game/companions/riviz/ExploreFriendHouseScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void ExploreFriendHouseScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneKey = "ExploreFriendHouseScene";
    startingDialogKey = "houseScene2";
}

void ExploreFriendHouseScene::StartScene() {
    if (CanPlayScene()) {
        // EndScene() turns this on again.
        npc->facePlayerOnNotice = false;
        if (version == Version::Surreal && nextTimeScene) nextTimeScene->Destroy();
        PauseController::SetCherub("Riviz");
        PauseController::ResetCherubLater(240);
    }
    Base::StartScene();
}

NextPoint ExploreFriendHouseScene::GetNextPoint(const std::string& point) {
    const char* last = version == Version::Surreal ? "houseSceneSurreal" : "houseSceneShattered";
    if (point == "init") return {"houseScene2"};
    if (point == "houseScene2") return {"houseScene3"};
    // Opens the time for a sandwich, which the step after houseScene4 closes.
    if (point == "houseScene3") return {"houseScene4", [this] { canGiveSandwich = true; }};
    if (point == "houseScene4") {
        return {last, [this] {
                    // Saved as the last part comes up, so it doesn't depend on EndScene() alone.
                    SetEndSceneVariables();
                    canGiveSandwich = false;
                }};
    }
    // Rejoins the ending without passing the action above, so on this way EndScene() saves the
    // results.
    if (point == "houseSceneSandwich") return {last};
    if (point == "houseSceneShattered") return {"houseSceneShattered2"};
    if (point == "houseSceneSurreal") return {"houseSceneSurreal2"};
    return {};
}

void ExploreFriendHouseScene::SetEndSceneVariables() {
    Story::befriendedRiviz = true;
    SaveManager::SetInt("RivizHouseScenePlayed", 1);
    // Each version has its own number beside the shared one, and repeated calls write the same
    // values.
    SaveManager::SetInt(version == Version::Surreal ? "RivizHouseScenePlayedSurreal" : "RivizHouseScenePlayedShattered", 1);
}

void ExploreFriendHouseScene::EndScene() {
    SetEndSceneVariables();
    if (GetNPC()) npc->facePlayerOnNotice = true;
    Base::EndScene();
}

void ExploreFriendHouseScene::OnGiveItem(Ref<Item>) {
    SayDialog("houseSceneSandwich");
    AchievementController::UnlockAchievement(AchievementController::GiveRivizSandwichAtEndgame);
}

REGISTER_COMPONENT(ExploreFriendHouseScene, FIELDS(version, nextTimeScene))
