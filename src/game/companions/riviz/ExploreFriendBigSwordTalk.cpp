/*
 * Runs the talk at the big sword as a chain of dialogue points, from bigSword1 to
 * bigSwordStareAtSwordTwo, with a detour to ask for the player's name if Riviz doesn't know it.
 * Actions named in the dialogue move the camera, and one timed state holds the view until it is
 * ended. The results of the talk are written by SetEndSceneVariables(), which is reached both from
 * the name branch and from EndScene(), so it must bear being run more than once.
 */
#include "game/companions/riviz/ExploreFriendBigSwordTalk.h"

#include "engine/data/Register.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/Warp.h"

void ExploreFriendBigSwordTalk::AuthoringDefaults() {
    Base::AuthoringDefaults();
    startingDialogKey = "bigSword1";
}

void ExploreFriendBigSwordTalk::StartScene() {
    if (enableWarpOnEnd) enableWarpOnEnd->SetWarpEnabled(true);
    PauseController::SetCherub("Riviz");
    Base::StartScene();
}

NextPoint ExploreFriendBigSwordTalk::GetNextPoint(const std::string& point) {
    // She calls him to it, whatever she said on the way there.
    if (!isPlaying && CanPlayScene()) return {startingDialogKey};
    if (point == "bigSword1") {
        if (GetNPC()->GetCharacterInt("KnowsPlayerName") != 1) return {"bigSword1AskName"};
        // No name is chosen on this branch, so a trigger has to call SetEndSceneVariables(), as
        // the name question does on the other one.
        return {"bigSword1KnowsName", [this] { DialogManager::AddActionTrigger({this, &Self::SetEndSceneVariables}); }};
    }
    if (point == "bigSword1AskName") return AskName("bigSword1AskName.nameQuestion", "bigSwordNameResult", {this, &Self::SetEndSceneVariables});
    if (point == "genericGiveSandwichImmediateEat1") return {"genericGiveSandwichImmediateEat2"};
    if (point == "bigSwordNameResult" || point == "bigSword1KnowsName") return {"bigSwordCanSeeTown"};
    if (point == "bigSwordCanSeeTown") return {"bigSwordStareAtSwordOne"};
    if (point == "bigSwordStareAtSwordOne") return {"bigSwordStareAtSwordTwo"};
    return {};
}

void ExploreFriendBigSwordTalk::PerformCustomAction(const std::string& anAction) {
    if (anAction == "lookAtSword") LookUp();
    else if (anAction == "lookAtTown") LookAtTown();
    else if (anAction == "lookBack") isLookingUp.End();
}

void ExploreFriendBigSwordTalk::LookUp() {
    SceneCamera::SetCameraAnimState("CameraUp", 1.5f);
    // The callback undoes the changes of LookUp() and of LookAtTown(), so whatever ends the state
    // gives back camera and control.
    Begin(isLookingUp, [this] {
        SceneCamera::SetCameraAnimState("", 1);
        SceneCamera::ResetCameraSpeed();
        SceneCamera::SetCameraTargetToPlayer();
        ScenePlayer::EnablePlayerControl(true, this);
    });
}

void ExploreFriendBigSwordTalk::LookAtTown() {
    // Checked before anything is changed: without a view the player keeps control.
    if (!townView) return;
    LookUp();
    ScenePlayer::EnablePlayerControl(false, this);
    SceneCamera::SetCameraSpeed(9);
    SceneCamera::SetCameraTarget(townView);
}

void ExploreFriendBigSwordTalk::Frame() {
    // The player may have gone in the middle of a line.
    if (isLookingUp && !DialogManager::IsDialogQueued()) isLookingUp.End();
}

void ExploreFriendBigSwordTalk::SetEndSceneVariables() {
    if (enableWarpOnEnd) enableWarpOnEnd->SetWarpEnabled(true);
    // RivizPostBigSwordTalkOnce makes ExploreFriendGeneralTownScene open with her first talk in
    // town, which sets it back to 0.
    for (const char* key : {"KnowsPlayerName", "RivizPostBigSwordTalkOnce", "RivizPostBigSwordTalk"}) GetNPC()->SetCharacterInt(key, 1);
    Story::rivizPostBigSwordTalk = true;
    GetNPC()->SetCharacterInt(swordEnableVariable, 2);
    canGiveSandwich = true;
    PauseController::ResetCherubLater(180);
}

void ExploreFriendBigSwordTalk::EndScene() {
    SetEndSceneVariables();
    Base::EndScene();
}

void ExploreFriendBigSwordTalk::OnGiveItem(Ref<Item> item) {
    // Returns before the item is handed back, so only a first sandwich goes back to the player.
    if (GetNPC()->GetCharacterInt("SandwichesGiven") > 0) return SayDialog("genericGiveSandwichImmediateTwo");
    // Riviz hands the sandwich back: she wants to see the player eat it.
    InventoryManager::GainItem(item);
    if (const Ref<ExploreFriend> riviz = GetNPC().As<ExploreFriend>()) riviz->EnableEatSandwichScene();
    SayDialog("genericGiveSandwichImmediate");
}

REGISTER_COMPONENT(ExploreFriendBigSwordTalk, FIELDS(swordEnableVariable, enableWarpOnEnd, townView))
