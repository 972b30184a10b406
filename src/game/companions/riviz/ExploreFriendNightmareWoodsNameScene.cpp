/*
 * Asks for the player's name and marks it as known. GetNextPoint() goes from "init" to
 * startingDialogKey, from there to AskName() with the keys of the question and the result, and
 * then gives an empty point. EndScene() sets KnowsPlayerName to 1, which keeps CanPlayScene() from
 * letting the scene play again.
 */
#include "game/companions/riviz/ExploreFriendNightmareWoodsNameScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/ScenePlayer.h"

void ExploreFriendNightmareWoodsNameScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneKey = "ExploreFriendAskNameScene";
    startingDialogKey = "nightmareWoodsAskName";
}

// The base check comes first, so npc is used only once that has passed.
bool ExploreFriendNightmareWoodsNameScene::CanPlayScene() { return Base::CanPlayScene() && npc->GetCharacterInt("KnowsPlayerName") != 1; }

void ExploreFriendNightmareWoodsNameScene::StartScene() {
    // Control is taken only for a scene that can play; EndScene() gives it back with the same
    // owner, this.
    if (CanPlayScene()) {
        ScenePlayer::EnablePlayerControl(false, this);
        PartnerManager::EnablePartnerAgency(false, this);
    }
    Base::StartScene();
}

NextPoint ExploreFriendNightmareWoodsNameScene::GetNextPoint(const std::string& point) {
    if (point == "init") return {startingDialogKey};
    if (point == startingDialogKey) return AskName(startingDialogKey + ".nameQuestion", "nightmareWoodsNameResult");
    return {};
}

void ExploreFriendNightmareWoodsNameScene::EndScene() {
    ScenePlayer::EnablePlayerControl(true, this);
    PartnerManager::EnablePartnerAgency(true, this);
    GetNPC()->SetCharacterInt("KnowsPlayerName", 1);
    Base::EndScene();
}

REGISTER_COMPONENT(ExploreFriendNightmareWoodsNameScene)
