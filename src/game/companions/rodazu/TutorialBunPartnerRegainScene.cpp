/*
 * Chooses one conversation for the companions who wait by the fence, lets Rodazu lead it and then
 * hands them back to the player. FirstFrame finds out who waits, claims Rodazu and picks
 * currentScene, and the area and talk callbacks then play it. Every way out goes through
 * RegainPartners, which lets the companions rejoin, writes the scene's values and gives Rodazu
 * back to houseDialog. scenePlayed is shared by talking and leaving, so whichever comes first
 * decides whether the conversation is held.
 */
#include "game/companions/rodazu/TutorialBunPartnerRegainScene.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/companions/rodazu/TutorialBunHouseDialog.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/RandomTools.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/world/areas/PlayerAreaCheck.h"

const std::string TutorialBunPartnerRegainScene::regainPartnerDialogPrefix = "partnerRegain_";

// ---- Conversations. ----

using RegainScene = TutorialBunPartnerRegainScene::RegainScene;

// Fills in what the record doesn't load. It has to run before CanPlayScene, which compares the two
// flags and may ask aBun what has been said.
void RegainScene::Init(Ref<TutorialBun> aBun, bool aRegainExploreFriend, bool aRegainStudentFox) {
    bun = aBun;
    regainExploreFriend = aRegainExploreFriend;
    regainStudentFox = aRegainStudentFox;
}

bool RegainScene::CanPlayScene() const {
    if (sayOnce && bun->HasSaidDialogLine(GetPoint())) return false;
    // The waiting companions must match exactly. With Both, each comparison expects true; with
    // ExploreFriendOnly the first expects true and the second false, so a StudentFox who waits as
    // well rules the scene out.
    if (regainExploreFriend != (requiredPartners != RequiredPartners::StudentFoxOnly)) return false;
    if (regainStudentFox != (requiredPartners != RequiredPartners::ExploreFriendOnly)) return false;
    if (teaDialog && !TutorialBunHouseDialog::WasKilledByTea()) return false;
    // All conditions have to hold; the first that doesn't is logged and ends the check. An empty
    // list passes.
    for (const PersistentValue& each : showIfValues) {
        if (each.IsTrue()) continue;
        Log::Message("Regain Scene Fail (" + dialogKey + "): " + each.key + " | " + std::to_string(each.value));
        return false;
    }
    return true;
}

void RegainScene::SetPersistentValues() const {
    for (const SetPersistentValue& each : setValuesAfter) SaveManager::SetInt(each.key, each.value);
}

std::vector<RegainScene> TutorialBunPartnerRegainScene::FindPlayable(const std::vector<RegainScene>& scenes) const {
    std::vector<RegainScene> playable;
    // Each entry is copied, so Init changes the copy and not the authored list. The copies keep
    // the authored order, on which GetBestRegainScene relies.
    for (RegainScene each : scenes) {
        each.Init(bun, regainExploreFriend, regainStudentFox);
        if (each.CanPlayScene()) playable.push_back(each);
    }
    return playable;
}

RegainScene TutorialBunPartnerRegainScene::GetBestRegainScene() {
    const std::vector<RegainScene> special = FindPlayable(regainScenes);
    return special.empty() ? GetRandomGenericScene() : special.front();
}

// Has a side effect: if nothing fits, it calls RegainPartners itself and returns a scene with an
// empty key, which HasConversation treats as no conversation.
RegainScene TutorialBunPartnerRegainScene::GetRandomGenericScene() {
    const std::vector<RegainScene> playable = FindPlayable(genericScenes);
    if (!playable.empty()) return RandomTools::RandomEntry(playable);
    RegainPartners();
    return {};
}

// ---- Who waits. ----

void TutorialBunPartnerRegainScene::FirstFrame() {
    regainExploreFriend = Await(exploreFriend);
    regainStudentFox = Await(studentFox);
    anyPartnersHere = regainExploreFriend || regainStudentFox;
    if (!anyPartnersHere) return Destroy();
    // While Rodazu is away nobody leads the talk: they come along with whoever passes.
    if (!bun) {
        // Without Rodazu there is no conversation to choose, so entering the area leads straight
        // to RegainPartners, which then destroys this component.
        if (mainArea) mainArea->OnPlayerEnter({this, &TutorialBunPartnerRegainScene::RegainPartners});
        return;
    }
    // Either of them may be spoken to, too.
    if (regainExploreFriend) exploreFriend->SetScene(this);
    if (regainStudentFox) studentFox->SetScene(this);

    TakeBun();
    TakeBunLater();
    // The usual range must be stored before GetBestRegainScene below, because that may already
    // call RegainPartners, which writes it back.
    usualForgetRange = std::exchange(bun->forgetRange, 99);
    if (regainExploreFriend) bun->AddOtherSubject(exploreFriend);
    if (regainStudentFox) bun->AddOtherSubject(studentFox);
    PositionBun();

    currentScene = GetBestRegainScene();
    if (HasConversation()) startingDialogKey = currentScene.GetPoint();
    if (currentScene.startOnNotice) trigger = Trigger::OnNotice;
    if (mainArea) mainArea->OnPlayerEnter({this, &TutorialBunPartnerRegainScene::OnPlayerEnterArea});
    if (tryToLeaveTrigger) tryToLeaveTrigger->OnPlayerEnter({this, &TutorialBunPartnerRegainScene::OnPlayerTryToLeave});
}

bool TutorialBunPartnerRegainScene::Await(Ref<Companion> partner) {
    if (!partner) return false;
    const std::string key = "PartnerRegain." + partner->GetCharacterName();
    // Someone who already travels with the player can't be waiting here too, so the saved mark is
    // cleared before AwaitPlayer gets its key.
    if (PartnerManager::IsCurrentPartner(partner->GetCharacterName())) SaveManager::SetInt(key, 0);
    return partner->AwaitPlayer(key);
}

void TutorialBunPartnerRegainScene::TakeBun() {
    bun->SetScene(this);
    bun->SetNoticeDialogGroup("NO_NEW_DIALOG");
}

/// Waits, because other scenes claim Rodazu while the area starts.
Routine TutorialBunPartnerRegainScene::TakeBunLater() {
    co_await EndOfFrame();
    co_await EndOfFrame();
    // RegainPartners may have run in the meantime, even within FirstFrame. Without this check
    // Rodazu would be taken away from houseDialog again.
    if (anyPartnersHere) TakeBun();
}

// Until FirstFrame has found a waiting companion, and again after RegainPartners, anyPartnersHere
// is false and Rodazu stays where she is.
void TutorialBunPartnerRegainScene::Enabled() {
    if (anyPartnersHere && bun) PositionBun();
}

void TutorialBunPartnerRegainScene::PositionBun() {
    bun->StopMoving();
    if (bunPosition) bun->SetPosition(bunPosition->Position());
    bun->SetAnimState("SitOnFence");
    // The fence keeps him from coming as near to her as elsewhere.
    bun->interactionRange = 3;
    const Ref<Object> shadow = bun->object->Child("Shadow");
    // PositionBun runs again whenever the component is enabled. Without the flag the shadow would
    // sink by another 0.2 each time; without a shadow the flag stays unset.
    if (shadow && !std::exchange(isShadowBelowFence, true)) shadow->SetLocalPosition(shadow->LocalPosition() - Vector3(0, 0.2f));
}

// ---- Talking, or not. ----

void TutorialBunPartnerRegainScene::OnPlayerEnterArea() {
    if (!HasConversation() || std::exchange(asynchDialogPlayed, true)) return;
    // The lines on entering have a point of their own: the key "x" gives
    // "partnerRegain_x_playerEnter".
    bun->SayDialogAsynchSequence(currentScene.GetPoint() + "_playerEnter");
    bun->SetNoticeDialogGroup("NO_NEW_DIALOG");
}

void TutorialBunPartnerRegainScene::SayDialogOnSceneStart(bool) {
    if (!HasConversation() || std::exchange(scenePlayed, true)) return;
    // They saw him come from his bed, and he may have walked round them since.
    if (regainExploreFriend) exploreFriend->FacePlayer();
    if (regainStudentFox) studentFox->FacePlayer();
    // Whoever of them was spoken to: Rodazu leads the conversation.
    SetNPC(bun);
    SayDialog(currentScene.GetPoint());
    SaveManager::SetKnowsPlayerIsImmortal("TutorialBun", 2);
    // Also if he breaks it off.
    DialogManager::AddDialogOverListener({this, &TutorialBunPartnerRegainScene::RegainPartners});
}

void TutorialBunPartnerRegainScene::PerformCustomAction(const std::string& anAction) {
    if (anAction == "regainPartners") DialogManager::AddActionTrigger({this, &TutorialBunPartnerRegainScene::RegainPartners});
}

void TutorialBunPartnerRegainScene::OnPlayerTryToLeave() {
    if (!anyPartnersHere) return;
    // They come along, whatever they were saying.
    if (std::exchange(scenePlayed, true)) return bun->CancelMyDialogs();
    if (HasConversation()) {
        const RegainScene farewell = GetRandomGenericScene();
        if (!farewell.dialogKey.empty()) bun->SayDialogAsynchSequence(farewell.GetPoint());
    }
    RegainPartners();
}

void TutorialBunPartnerRegainScene::RegainPartners() {
    ScenePlayer::EnablePlayerControl(true);
    if (regainExploreFriend) Regain(exploreFriend, "Idle");
    if (regainStudentFox) Regain(studentFox, "FollowIdle");
    // A currentScene without a conversation has an empty list, so nothing is written then.
    currentScene.SetPersistentValues();
    // Otherwise they would go on with the talk by the fence as companions.
    if (regainExploreFriend) exploreFriend->SetScene(exploreFriend->smallTalk);
    if (regainStudentFox) studentFox->SetScene(studentFox->smallTalk);
    if (!bun) return Destroy();
    // Several callbacks can lead here. Clearing anyPartnersHere lets only the first run restore
    // the range, and it also stops TakeBunLater, Enabled and OnPlayerTryToLeave from acting
    // afterwards.
    if (std::exchange(anyPartnersHere, false)) bun->forgetRange = usualForgetRange;
    bun->ClearDialogSubject();
    bun->SetScene(houseDialog);
}

void TutorialBunPartnerRegainScene::Regain(Ref<Companion> partner, const char* state) {
    // Has to be the same key that Await builds, since that is where the waiting is looked up.
    SaveManager::SetInt("PartnerRegain." + partner->GetCharacterName(), 0);
    partner->Rejoin(state);
}

REGISTER_RECORD(TutorialBunPartnerRegainScene::SetPersistentValue, FIELDS(key, value))
REGISTER_RECORD(TutorialBunPartnerRegainScene::RegainScene,
                FIELDS(dialogKey, requiredPartners, startOnNotice, sayOnce, showIfValues, setValuesAfter, teaDialog))
REGISTER_COMPONENT(TutorialBunPartnerRegainScene,
                   FIELDS(bun, exploreFriend, studentFox, bunPosition, houseDialog, regainScenes, genericScenes, mainArea, tryToLeaveTrigger))
