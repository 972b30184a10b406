/*
 * Gives the player back the companions who wait here. FirstFrame finds out who does, and destroys
 * the object if nobody does. SayDialogOnSceneStart then chooses a full talk, a short round or no
 * words at all by the saved count of earlier regains. RegainPartners, reached by a dialog action,
 * a trigger or a short timer, returns control, raises the count and lets each of them rejoin.
 */
#include "game/companions/party/ShatteredPartnerRegainScene.h"

#include "engine/data/Register.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

// ---- Who waits. ----

void ShatteredPartnerRegainScene::FirstFrame() {
    Base::FirstFrame();
    exploreFriendHere = Await(exploreFriend);
    studentFoxHere = Await(studentFox);
    anyPartnersHere = exploreFriendHere || studentFoxHere;
    if (!anyPartnersHere) return object->Destroy();
    if (exploreFriendHere) exploreFriend->SetScene(this);
    // The fox takes the scene itself only if there is no `npc` yet; otherwise it is added to the
    // talk as a further subject.
    if (studentFoxHere && npc) npc->AddOtherSubject(studentFox);
    else if (studentFoxHere) studentFox->SetScene(this);
    startingDialogKey = "shatteredRegain";
}

bool ShatteredPartnerRegainScene::Await(Ref<Companion> partner) {
    return Story::worldShattered && partner && partner->AwaitPlayer("ShatteredPartnerRegain." + partner->GetCharacterName());
}

// ---- What they say. ----

void ShatteredPartnerRegainScene::SayDialogOnSceneStart(bool) {
    regainTime = Story::shatteredRegainPartnerTime;
    const int round = regainTime + 1;
    // With 4 rounds, counts 0 to 3 are rounds 1 to 4 and have words. Count 4 makes round 5, which
    // leaves before control is taken from the player.
    if (round > numberOfDialogRounds) {
        QuickRegain();
        return;
    }
    ScenePlayer::EnablePlayerControl(false, this);
    if (regainTime == 0) return SayDialog(GetFirstTalk());
    const std::string point = "shatteredRegainRound" + std::to_string(round);
    if (exploreFriendHere) exploreFriend->SayDialog(point);
    if (studentFoxHere) studentFox->SayDialog(point);
    // The later rounds add this trigger themselves; the first talk gets it through the
    // `regainPartners` action in PerformCustomAction.
    DialogManager::AddActionTrigger({this, &ShatteredPartnerRegainScene::RegainPartners});
}

std::string ShatteredPartnerRegainScene::GetFirstTalk() const {
    // If both wait and only Riviz knows, the point is `shatteredRegainRivizKnownJoxxiUnknown`.
    const auto knows = [](const char* partner) { return SaveManager::KnowsPlayerIsImmortal(partner) > 0 ? "Known" : "Unknown"; };
    std::string point = "shatteredRegain";
    if (exploreFriendHere) point += std::string("Riviz") + knows("ExploreFriend");
    if (studentFoxHere) point += std::string("Joxxi") + knows("StudentFox");
    return point;
}

void ShatteredPartnerRegainScene::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction == "regainPartners") DialogManager::AddActionTrigger({this, &ShatteredPartnerRegainScene::RegainPartners});
    if (anAction == "bothJumpUp") Play("ExploreFriendEatSandwichJumpUp", "JumpUp");
}

// ---- Off they go. ----

Routine ShatteredPartnerRegainScene::QuickRegain() {
    Play("StandAndPutAway", "StandUp");
    co_await Seconds(0.5f);
    RegainPartners();
}

void ShatteredPartnerRegainScene::Play(const char* rivizState, const char* joxxiState) {
    if (exploreFriendHere) exploreFriend->SetAnimState(rivizState);
    if (studentFoxHere) studentFox->SetAnimState(joxxiState);
}

void ShatteredPartnerRegainScene::RegainPartners() {
    ScenePlayer::EnablePlayerControl(true, this);
    // Computed from the value read at the start of the scene, so a second call wouldn't count
    // twice. ShatteredPartnerDeathController picks its line by this number.
    Story::shatteredRegainPartnerTime = regainTime + 1;
    if (exploreFriendHere) Regain(exploreFriend, "Idle");
    if (studentFoxHere) Regain(studentFox, "FollowIdle");
    if (sceneTrigger) sceneTrigger->Destroy();
}

void ShatteredPartnerRegainScene::Regain(Ref<Companion> partner, const char* state) {
    partner->Rejoin(state);
    // From now on he chats as before.
    partner->SetScene(nullptr);
}

REGISTER_COMPONENT(ShatteredPartnerRegainScene, FIELDS(sceneTrigger, exploreFriend, studentFox, numberOfDialogRounds))
