#include "game/companions/riviz/ExploreFriendPostgameTownRegain.h"

#include "engine/data/Register.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/save/SaveManager.h"

void ExploreFriendPostgameTownRegain::FirstFrame() {
    Base::FirstFrame();
    if (GetNPC()) npc->ChangeLayer(1);
}

// Without Base::GainPartner() at first: she joins when she has landed.
void ExploreFriendPostgameTownRegain::GainPartner() {
    // Who was sent away again down here has nowhere to jump to.
    if (GetNPC()->currentEntityLayer == 0) return Join();
    GetNPC()->SetExpression("idle");
    SetAnimState("StandAndPutAway");
    JumpToPlayer();
}

Routine ExploreFriendPostgameTownRegain::JumpToPlayer() {
    co_await Seconds(0.75f);
    const Ref<ExploreFriend> riviz = npc.As<ExploreFriend>();
    riviz->jumpDownTarget = landPoint;
    riviz->OnJumpDownLand({this, &Self::Join});
    riviz->JumpDown(true);
}

void ExploreFriendPostgameTownRegain::Join() {
    const Ref<ExploreFriend> riviz = npc.As<ExploreFriend>();
    riviz->EnableNpcAgency(true);
    riviz->FollowTarget();
    riviz->FaceDirection(Direction::Down);
    riviz->ChangeLayer(0);
    // Since a death Rodazu has been expecting her, too.
    SaveManager::SetInt("PartnerRegain.ExploreFriend", 0);
    Base::GainPartner();
}

REGISTER_COMPONENT(ExploreFriendPostgameTownRegain, FIELDS(landPoint))
