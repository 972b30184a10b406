/*
 * Plays Riviz' part in the player's death and leaves an item behind for later.
 * DeathSceneEnumerator() marks her as lost, saves a flag and a point, takes her out of the party
 * and fades out after her last words. When the scene next has its first frame, FirstFrame() reads
 * that flag and point and puts the item there.
 */
#include "game/companions/riviz/ExploreFriendNightmareWoodsDeathScene.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/AreaPoint.h"

void ExploreFriendNightmareWoodsDeathScene::FirstFrame() {
    Base::FirstFrame();
    // A save without the key reads as -1, so nothing appears before she has fallen once.
    if (!postDeathItem || SaveManager::GetInt(spawnItemKey, -1) != 1) return;
    // The one that is sold in town took its place.
    if (Story::rivizHasSlingshot || InventoryManager::HasItem("BrokenSlingshot")) return;
    // The fallback for a save that holds no point.
    const Vector3 usual = defaultItemPoint ? defaultItemPoint->Position() : Vector3();
    Instantiate(postDeathItem, SaveManager::GetVector3(spawnItemPointKey, usual));
}

bool ExploreFriendNightmareWoodsDeathScene::CanPlayScene() {
    return PartnerManager::IsCurrentPartner("ExploreFriend") && PartnerManager::GetPartnerObject("ExploreFriend") && !Story::postGame;
}

Routine ExploreFriendNightmareWoodsDeathScene::DeathSceneEnumerator() {
    ExploreFriend::SetLostInWoods(true);
    SaveManager::SetKnowsPlayerIsImmortal("ExploreFriend", 2);
    const Ref<Object> companion = PartnerManager::GetPartnerObject("ExploreFriend");
    // Without her object the waits are skipped and the fade below follows at once.
    if (const Ref<ExploreFriend> riviz = companion ? companion->Get<ExploreFriend>() : nullptr) {
        SaveManager::SetInt(spawnItemKey, 1);
        SaveManager::SetVector3(spawnItemPointKey, AreaPoint::GetAreaPoint(riviz->Position()));
        riviz->SetPartner(false);
        riviz->SetHasSlingshot(false);
        riviz->CancelMyDialogs();
        riviz->EnableExpressionControllers(false);
        riviz->SetAnimState("NightmareWoodsDeath");
        // She may have stayed behind, at the edge of the picture or beyond.
        SceneCamera::SetCameraTarget(companion);
        co_await Seconds(waitToSayDialog);
        // She is tested again, as she may be gone after the wait. By default the fade comes 4 + 8
        // = 12 seconds after her animation is set, and the second argument here is 8 - 2 = 6.
        if (riviz) riviz->PerformAsynchDialogRaw(GetLastWord(), waitTofadeOut - 2);
        co_await Seconds(waitTofadeOut);
    }
    GameController::FadeOutAndRespawnPlayer(0);
}

std::string ExploreFriendNightmareWoodsDeathScene::GetLastWord() {
    const std::string name = DialogManager::GetPlayerName();
    // Cut by characters and not by bytes, so a first letter of several bytes stays whole. An empty
    // name gives just "...?".
    const std::u32string letters = Text::Characters(name);
    return (letters.empty() ? "" : Text::FromCharacters(letters.substr(0, 1)) + "-") + name + "...?";
}

REGISTER_COMPONENT(ExploreFriendNightmareWoodsDeathScene,
                   FIELDS(waitToSayDialog, waitTofadeOut, spawnItemKey, spawnItemPointKey, postDeathItem, defaultItemPoint))
