/*
 * Chooses Riviz' lines for coming along again and for being left at the border. The first scene
 * opens with the news of the finished quests if that hasn't been said yet, else with the return
 * line. Only the news goes on, through the slingshot line to nightmareWoodsFollow1EndYes; after
 * the return line GetNextPoint() gives an empty point.
 */
#include "game/companions/riviz/ExploreFriendNightmareEntranceMissionsScene.h"

#include "engine/data/Register.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void ExploreFriendNightmareEntranceMissionsScene::SayDialogOnSceneStart(bool) {
    if (const Ref<ExploreFriend> riviz = GetNPC().As<ExploreFriend>()) riviz->SetHasSlingshot(true);
    const bool isNews = Story::completedRivizQuests && !GetNPC()->HasSaidDialogLine("nightmareWoodsCompletedQuests1");
    SayDialog(isNews ? "nightmareWoodsCompletedQuests1" : "nightmareWoodsFollow1Return1");
}

NextPoint ExploreFriendNightmareEntranceMissionsScene::GetNextPoint(const std::string& point) {
    if (point == "nightmareWoodsCompletedQuests1") return {"nightmareWoodsFollow1Slingshot1"};
    if (point == "nightmareWoodsFollow1Slingshot1") return {"nightmareWoodsFollow1EndYes"};
    return {};
}

void ExploreFriendNightmareEntranceLooseScene::SayDialogOnSceneStart(bool) {
    // ExploreFriendNightmareWoodsFollowScene::EndScene() writes this value: 1 if the player
    // refused twice, else 0.
    const bool wasRefused = SaveManager::GetInt("NightmareFollowSaidNo") == 1;
    SayDialog(wasRefused ? "nightmareWoodsFollow1ExitImmediately1Sad" : "nightmareWoodsFollow1ExitImmediately1Nice");
}

REGISTER_COMPONENT(ExploreFriendNightmareEntranceMissionsScene)
REGISTER_COMPONENT(ExploreFriendNightmareEntranceLooseScene)
