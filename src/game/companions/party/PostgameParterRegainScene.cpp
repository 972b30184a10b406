/*
 * Runs a repeatable talk by which one companion joins or leaves the party. StartScene picks the
 * opening by whether `partnerKey` is in the party now. GetNextPoint reads the player's answer to
 * it and couples the confirming line with GainPartner or LoosePartner. Those two change the party,
 * the NPC's partner state and the push-around object together.
 */
#include "game/companions/party/PostgameParterRegainScene.h"

#include "engine/core/Instantiate.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/party/PushAroundScene.h"
#include "game/core/tools/RandomTools.h"
#include "game/interface/screens/PauseController.h"

void PostgameParterRegainScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneCanRepeat = true;
}

Ref<NPC> PostgameParterRegainScene::GetPartnerNpc() { return GetNPC().As<NPC>(); }

void PostgameParterRegainScene::StartScene() {
    Log::Message("StartScene");
    Base::StartScene();
    if (PartnerManager::IsCurrentPartner(partnerKey)) return SayDialog("postgameTownLeave");
    if (!randomLineOnce || randomRegainIntroKeys.empty()) return SayDialog("postgameTownRegain");
    randomLineOnce = false;
    // Kept in a member because GetNextPoint has to recognise the drawn key as an offer.
    currentRandomIntroKey = RandomTools::RandomEntry(randomRegainIntroKeys);
    SayDialog(currentRandomIntroKey);
}

NextPoint PostgameParterRegainScene::GetNextPoint(const std::string& point) {
    // Not the parent's: the scene has nothing else to say.
    Log::Message("GetNextDialogKey: " + point);
    const bool isGoodbye = point == "postgameTownLeave";
    // Only an opening leads on. The Confirm and Cancel lines match none of them, so the talk ends
    // after either.
    if (point.empty() || (!isGoodbye && point != "postgameTownRegain" && point != currentRandomIntroKey)) return "";
    // Option 0 is the yes: `postgameTownRegain` goes on to `postgameTownRegainConfirm`. Any other
    // result goes to `postgameTownRegainCancel` and leaves the party alone.
    if (GetNPC()->GetCharacterOptionResult(point) != 0) return point + "Cancel";
    return {point + "Confirm", [this, isGoodbye] { isGoodbye ? LoosePartner() : GainPartner(); }};
}

void PostgameParterRegainScene::GainPartner() {
    PartnerManager::AddPartner(partnerKey, object);
    GetPartnerNpc()->SetPartner(true);
    DespawnPushAroundScene();
    if (!cherubId.empty()) PauseController::SetCherub(cherubId);
}

void PostgameParterRegainScene::LoosePartner() {
    PartnerManager::RemovePartner(partnerKey);
    GetPartnerNpc()->SetPartner(false);
    GetPartnerNpc()->FaceDirection(DirectionalDialog::Direction::Down);
    SpawnPushAroundScene();
}

void PostgameParterRegainScene::SpawnPushAroundScene() {
    DespawnPushAroundScene();
    if (!pushAroundScenePrefab) return;
    pushAroundSceneObject = Instantiate(pushAroundScenePrefab, npc->Position(), {}, npc->object);
    pushAroundSceneObject->Init(npc);
}

void PostgameParterRegainScene::DespawnPushAroundScene() {
    if (pushAroundSceneObject) pushAroundSceneObject->object->Destroy();
}

REGISTER_COMPONENT(PostgameParterRegainScene, FIELDS(partnerKey, randomRegainIntroKeys, randomLineOnce, pushAroundScenePrefab, cherubId))
