/*
 * Runs Riviz' fall after the fight, the talk that follows, and her joining. StartScene() lets her
 * fall unless midPointScene is set, OnJumpDownLand() begins the talk, and GetNextPoint() leads it
 * to the question whether she comes along. The custom action "becomePartner" starts
 * JoinOnceSaid(), which waits for the queued dialog to end and then calls BecomePartner().
 * CollectKey() and OnGiveItem() stand outside this order and can cut in on the talk.
 */
#include "game/companions/riviz/ExploreFriendPostSurrealFightScene.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"

void ExploreFriendPostSurrealFightScene::FirstFrame() {
    Base::FirstFrame();
    // The sandwich can be given at once only if there is no fall to wait for; after a fall,
    // OnJumpDownLand() allows it.
    canGiveSandwich = midPointScene;
    // Only if it is her own: others wait beside her until she plays them.
    const Ref<ExploreFriend> fallen = Get<ExploreFriend>();
    if (!fallen) return;
    fallen->SetLookAtTarget(false);
    fallen->SetExpression("eyesClosed");
}

std::string ExploreFriendPostSurrealFightScene::GetStartingDialogKey() {
    // Who has refused her and comes back isn't asked everything anew.
    const Ref<ExploreFriend> fallen = Get<ExploreFriend>();
    // A scene that begins with the fall keeps its usual starting key, whatever she has said
    // before.
    const bool wasRefused = midPointScene && fallen && fallen->HasSaidDialogLine("surrealMonsterFightPostNo");
    return wasRefused ? "surrealMonsterFightPostNoLoop" : Base::GetStartingDialogKey();
}

// ---- The fall. ----

void ExploreFriendPostSurrealFightScene::StartScene() {
    if (CanPlayScene()) {
        exploreFriend = npc.As<ExploreFriend>();
        if (!midPointScene && exploreFriend) FallDown();
    }
    if (!GetNPC()) canGiveSandwich = true;
    Base::StartScene();
}

void ExploreFriendPostSurrealFightScene::FallDown() {
    SetAnimState("FallLoop");
    for (const char* looks : {"examineLedge", "landQuick", "landVictory", "landVictoryHurt"}) exploreFriend->GetNpcAnimator()->SetBool(looks, false);
    exploreFriend->ChangeLayer(0);
    ScenePlayer::EnablePlayerControl(true);
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->SetBound(false);
    AudioManager::StopMusic();
    FallSoon();
}

Routine ExploreFriendPostSurrealFightScene::FallSoon() {
    // Base::StartScene() runs during this wait, so the state is set again afterwards.
    co_await EndOfFrame();
    SetAnimState("FallLoop");
    // Set before Fall(), so that the landing isn't missed.
    exploreFriend->OnJumpDownLand({this, &Self::OnJumpDownLand});
    exploreFriend->Fall();
}

void ExploreFriendPostSurrealFightScene::OnJumpDownLand() {
    canGiveSandwich = true;
    SetAnimState("ExploreFriendTired");
    DialogManager::AddPause(1);
    SayDialog("surrealMonsterFight2");
}

// ---- The talk. ----

NextPoint ExploreFriendPostSurrealFightScene::GetNextPoint(const std::string& point) {
    const int answer = GetNPC()->GetCharacterOptionResult(point);
    if (point == "init" || point == "surrealMonsterFight2") {
        return {ExploreFriend::IsLostInWoods() ? "surrealMonsterFight2Nightmare" : "surrealMonsterFight2Machine"};
    }
    if (point == "surrealMonsterFight2Nightmare" || point == "surrealMonsterFight2Machine") return {"surrealMonsterFight3"};
    if (point == "surrealMonsterFight3") return {"surrealMonsterFightPostDismissal1"};
    if (point == "surrealMonsterFightPostDismissal1") return {"surrealMonsterFightPostDismissal2"};
    if (point == "surrealMonsterFightPostDismissal2") return {"surrealMonsterFightPost1"};
    // The sandwich line takes the same answers as the plain question: 1 is yes, anything else is
    // no.
    if (point == "surrealMonsterFightPost1" || point == "surrealMonsterFightPost1sandwich") {
        return {answer == 1 ? "surrealMonsterFightPostYes" : "surrealMonsterFightPostNo"};
    }
    // At home she asks once she has shown her house.
    if (point == "surrealMonsterFightPostNo" || point == "surrealMonsterFightPostNoLoopNo" || point == "houseSceneSurreal2") {
        return {"surrealMonsterFightPostNoLoop"};
    }
    // Here 0 is the yes, unlike at surrealMonsterFightPost1. Another answer leads to
    // surrealMonsterFightPostNoLoopNo and from there back to this question, so a refusal is never
    // final.
    if (point == "surrealMonsterFightPostNoLoop") return {answer == 0 ? "surrealMonsterFightPostYes" : "surrealMonsterFightPostNoLoopNo"};
    return {};
}

void ExploreFriendPostSurrealFightScene::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    // The copy of her that joins doesn't go on with this talk.
    if (anAction == "becomePartner") JoinOnceSaid();
}

// Waits until no dialog is queued and there is a player, whose parent BecomePartner() needs. She
// may be gone by then, so npc is tested after the wait.
Routine ExploreFriendPostSurrealFightScene::JoinOnceSaid() {
    // He may go first, as she asks him to, and not read her out.
    co_await Until([] { return !DialogManager::IsDialogQueued() && ScenePlayer::player; });
    if (npc) BecomePartner();
}

// The copy gets her position and the player's parent before it is made active, and she is
// destroyed last, since her position is read first. Without postSceneExploreFriend she joins
// herself: companion and fallen are then the same, and nobody is turned or destroyed.
void ExploreFriendPostSurrealFightScene::BecomePartner() {
    Story::rivizJoinedPostBlob = true;
    Story::befriendedRiviz = true;
    const Ref<ExploreFriend> fallen = GetNPC().As<ExploreFriend>();
    const Ref<Object> joining = postSceneExploreFriend ? postSceneExploreFriend : fallen->object;
    joining->SetPosition(fallen->Position());
    joining->SetParent(ScenePlayer::player->object->Parent());
    joining->SetActive(true);
    const Ref<ExploreFriend> companion = joining->Get<ExploreFriend>();
    if (companion != fallen) companion->FaceDirection(Direction::Down);
    companion->SetPartner(true);
    if (companion != fallen) fallen->object->Destroy();
}

void ExploreFriendPostSurrealFightScene::CollectKey() {
    // She may have joined before.
    if (!GetNPC()) return;
    npc->CancelMyDialogs();
    SayKeyLine();
}

// She can vanish within the 2.5 seconds, for one because BecomePartner() destroys her when a copy
// joins.
Routine ExploreFriendPostSurrealFightScene::SayKeyLine() {
    co_await Seconds(2.5f);
    if (!npc) co_return;
    npc->ForceSayDialogAsynch("surrealMonsterFight_Pickup");
    npc->canInteract = true;
}

void ExploreFriendPostSurrealFightScene::OnGiveItem(Ref<Item>) {
    // The player can give her the sandwich before he has talked to her, so the scene may not have begun.
    isPlaying = true;
    // Skips what is left of her story: from here the talk goes on with the player's answer, as
    // after surrealMonsterFightPost1.
    SayDialog("surrealMonsterFightPost1sandwich");
    AchievementController::UnlockAchievement(AchievementController::GiveRivizSandwichAtEndgame);
}

REGISTER_COMPONENT(ExploreFriendPostSurrealFightScene, FIELDS(postSceneExploreFriend, midPointScene))
