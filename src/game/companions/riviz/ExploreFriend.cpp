#include "game/companions/riviz/ExploreFriend.h"

#include "engine/data/Register.h"
#include "game/companions/party/PartnerManager.h"
#include "game/core/entities/Hittable.h"
#include "game/save/SaveManager.h"

void ExploreFriend::StopCombat() {
    isInCombat = false;
    currentTarget = nullptr;
    StopMoving();
}

bool ExploreFriend::EatSandwichInFrontOfScene() {
    if (!eachSandwichInFrontOfScene) return false;
    SetCurrentDialogKey("genericGiveSandwichImmediateEat1");
    SayDialog("genericGiveSandwichImmediateEat1");
    return true;
}

bool ExploreFriend::IsLostInWoods() { return SaveManager::GetInt("ExploreFriendLostInNightmareWoods") == 1; }

// ---- With the player. ----

void ExploreFriend::SetPartner(bool enable) {
    isPartner = enable;
    if (enable) return PartnerManager::AddPartner(GetCharacterName(), object);
    PartnerManager::RemovePartner(GetCharacterName());
    StopFollowing();
    StopMoving();
}

void ExploreFriend::EnableNpcAgency(bool enable) {
    Base::EnableNpcAgency(enable);
    isAgencyEnabled = enable;
}

void ExploreFriend::Frame() {
    Base::Frame();
    if (CanDoPartnerLogic() && !IsFollowing()) FollowTarget();
}

void ExploreFriend::NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) {
    isAgencyEnabled = false;
    facePlayerOnNotice = false;
    Base::NavigatePath(aPath, walkThenRun);
}

void ExploreFriend::OnPlayerJumpDown(bool) {
    FaceDirection(Direction::Down);
    SetExpression("shock");
}

// ---- Talking. ----

void ExploreFriend::OnInteract() {
    if (const Ref<NpcScene> partnerScene = PartnerManager::GetActivePartnerScene(GetCharacterName())) return PlayScene(partnerScene);
    Base::OnInteract();
}

void ExploreFriend::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction == "becomeFollower") facePlayerOnNotice = isAgencyEnabled = true;
}

REGISTER_COMPONENT(ExploreFriend, FIELDS(isPartner))
