/*
 * Runs the talk in which Riviz joins, with up to two questions that change her words and endedOnNo
 * but not the outcome. StartScene() takes control from the player and the partners, GetNextPoint()
 * leads the branches together at the slingshot line, and EndScene() makes her a partner, gives
 * control back and saves the answer. ExploreFriendNightmareEntranceLooseScene reads that answer
 * when she is left.
 */
#include "game/companions/riviz/ExploreFriendNightmareWoodsFollowScene.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/party/PartnerBoundryArea.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/Warp.h"

void ExploreFriendNightmareWoodsFollowScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    startingDialogKey = "nightmareWoodsFollow1";
    trigger = Trigger::OnEnable;
    sceneKey = "ExploreFriendNightmareWoodsFollowScene";
}

void ExploreFriendNightmareWoodsFollowScene::StartScene() {
    // Base::StartScene() runs either way, but control is taken only if the scene can play, since
    // it is EndScene() that gives it back.
    if (CanPlayScene()) {
        ScenePlayer::EnablePlayerControl(false, this);
        PartnerManager::EnablePartnerAgency(false, this);
        ScenePlayer::playerControl->FaceDirection(Direction::Down);
    }
    Base::StartScene();
}

NextPoint ExploreFriendNightmareWoodsFollowScene::GetNextPoint(const std::string& point) {
    const int answer = GetNPC()->GetCharacterOptionResult(point);
    // Three completed quests count as prepared, two don't.
    const bool isPrepared = SaveManager::GetRivizQuestCompletedCount() > 2;
    if (point == "init" || point == "nightmareWoodsFollow1") {
        if (answer == 0) return {isPrepared ? "nightmareWoodsFollow1Yes1Prepped" : "nightmareWoodsFollow1Yes1"};
        if (answer == 1) return {isPrepared ? "nightmareWoodsFollow1No1Prepped" : "nightmareWoodsFollow1No1"};
        // Without an answer of 0 or 1 the talk goes to the question itself.
        return {"nightmareWoodsFollow1"};
    }
    if (point == "nightmareWoodsFollow1No1" || point == "nightmareWoodsFollow1No1Prepped") {
        // Answers 1 and 1 lead over the first refusal to nightmareWoodsFollow1No2 and, with
        // endedOnNo set, to nightmareWoodsFollow1EndNo. Answers 1 and 0 lead to
        // nightmareWoodsFollow1EndYes.
        if (answer == 1) return {"nightmareWoodsFollow1No2", [this] { endedOnNo = true; }};
        return {answer == 0 ? "nightmareWoodsFollow1Yes2" : "nightmareWoodsFollow1"};
    }
    const bool isAnswered = point == "nightmareWoodsFollow1Yes1" || point == "nightmareWoodsFollow1Yes2" || point == "nightmareWoodsFollow1No2" ||
                            point == "nightmareWoodsFollow1Yes1Prepped";
    if (isAnswered) return {"nightmareWoodsFollow1Slingshot1"};
    if (point == "nightmareWoodsFollow1Slingshot1") return {endedOnNo ? "nightmareWoodsFollow1EndNo" : "nightmareWoodsFollow1EndYes"};
    return {};
}

void ExploreFriendNightmareWoodsFollowScene::EndScene() {
    Base::EndScene();
    ScenePlayer::EnablePlayerControl(true, this);
    if (const Ref<ExploreFriend> riviz = GetNPC().As<ExploreFriend>()) {
        riviz->SetPartner(true);
        riviz->SetHasSlingshot(true);
    }
    PartnerManager::EnablePartnerAgency(true, this);
    Story::nightmareFollowComplete = true;
    SaveManager::SetInt("NightmareFollowSaidNo", endedOnNo);
    if (onFollowSpawnPoint) onFollowSpawnPoint->SetAsSpawnPoint();
    if (endedOnNo && partnerBounds && badExitScene) {
        // The list may be empty, and index 0 would then be out of bounds. Only the first entry is
        // replaced; further ones stay.
        if (partnerBounds->loosePartnerScenes.empty()) partnerBounds->loosePartnerScenes.resize(1);
        partnerBounds->loosePartnerScenes[0] = badExitScene;
    }
    PauseController::SetCherub("Riviz");
    PauseController::ResetCherubLater(120);
}

REGISTER_COMPONENT(ExploreFriendNightmareWoodsFollowScene, FIELDS(onFollowSpawnPoint, partnerBounds, badExitScene))
