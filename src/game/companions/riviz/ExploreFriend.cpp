#include "game/companions/riviz/ExploreFriend.h"

#include "engine/data/Register.h"
#include "game/core/entities/Hittable.h"
#include "game/save/StoryValues.h"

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

bool ExploreFriend::IsLostInWoods() { return Story::rivizLostInWoods; }

// ---- With the player. ----

void ExploreFriend::RidePlayer(bool enable) {
    if (enable) AttachToPlayer({0.3f, 0});
    else GetOffPlayer({0.3f, 0}, {1.5f, 0});
}

void ExploreFriend::Frame() {
    Base::Frame();
    if (CanDoPartnerLogic() && !IsFollowing()) FollowTarget();
}

void ExploreFriend::NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) {
    EnableNpcAgency(false);
    facePlayerOnNotice = false;
    Base::NavigatePath(aPath, walkThenRun);
}

void ExploreFriend::OnPlayerJumpDown(bool) {
    FaceDirection(Direction::Down);
    SetExpression("shock");
}

REGISTER_COMPONENT(ExploreFriend)
