/*
 * Chooses what the alley man says about the wall from three facts: whether he has talked about it,
 * whether the prank is marked as done, and whether the player has looked at the wall. The first
 * talk also records itself, and from then on the previous line decides the next.
 */
#include "game/story/town/BackalleyDudePrankScene1.h"

#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/story/town/BackalleyDude.h"
#include "game/story/town/IdTunnelPrank.h"
#include "game/story/town/WeaponShopSceneController.h"

NextPoint BackalleyDudePrankScene1::GetNextPoint(const std::string& point) {
    const bool hasTalked = GetNPC()->GetCharacterInt(BackalleyDude::talkedAboutWallKey) == 1;
    const bool hasHit = IdTunnelPrank::HaveHitWall();
    const bool hasLooked = IdTunnelPrank::HaveLookedAtWall();
    // The bump is tested before the look, so a player who did both hears about the bump.
    if (!hasTalked && hasHit) return {"talkAboutWall1", [this] { GetNPC()->SetCharacterInt(BackalleyDude::talkedAboutWallKey, 1); }};
    if (!hasTalked && hasLooked) return TalkAboutNoPrank();
    if (!hasHit && !hasLooked) return {"preWallPrank"};

    if (point == "talkAboutWall1") return {"talkAboutWall2"};
    if (point == "talkAboutWall2" || point == "talkAboutWallNoPrank") return {"talkAboutWall3"};
    // The chain ends in a line that repeats itself; `prankAvoided` decides which of the two it is.
    if (point == "talkAboutWall3" || point == "talkAboutWall4" || point == "talkAboutWallNoPrank2") {
        return {prankAvoided ? "talkAboutWallNoPrank2" : "talkAboutWall4"};
    }
    return Base::GetNextPoint(point);
}

// DisableWall makes HaveHitWall true as well. Setting `talkedAboutWallKey` in the same action
// keeps the next talk from starting at `talkAboutWall1`.
NextPoint BackalleyDudePrankScene1::TalkAboutNoPrank() {
    return {"talkAboutWallNoPrank", [this] {
                IdTunnelPrank::DisableWall();
                GetNPC()->SetCharacterInt(BackalleyDude::talkedAboutWallKey, 1);
                prankAvoided = true;
                WeaponShopSceneController::SetProgress(WeaponShop::Prank);
                WeaponShopSceneController::SaveTimePeriod();
            }};
}

// `playerRecover` changes only the player's animation and the way he faces. Control comes back
// through IdTunnelPrank.
void BackalleyDudePrankScene1::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction != "playerRecover" || !ScenePlayer::playerControl) return;
    Log::Message("havePlayerRecover");
    ScenePlayer::playerControl->TriggerPlayerAnimation(playerRecoverTrigger);
    ScenePlayer::playerControl->FaceDirection(Direction::Down);
}

REGISTER_COMPONENT(BackalleyDudePrankScene1, FIELDS(playerRecoverTrigger))
