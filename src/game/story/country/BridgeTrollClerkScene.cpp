/*
 * Leads the talk at the counter through up to three riddles, then has the clerk return.
 * GetNextPoint handles the openings and leaves the answers to AskRiddle, which names the next
 * point and hands back the troll's reaction with it. An action in the dialog starts BringClerk, a
 * timed routine that marks the scene as played and arranges for ReturnToNormal to run when the
 * player reaches the area outside.
 */
#include "game/story/country/BridgeTrollClerkScene.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"
#include "game/story/country/BridgeTrollBase.h"
#include "game/world/areas/PlayerAreaCheck.h"

void BridgeTrollClerkScene::StartScene() {
    GetNPC()->ClearAllLooseDialog();
    Base::StartScene();
}

// ---- Riddles instead of soup. ----

NextPoint BridgeTrollClerkScene::GetNextPoint(const std::string& point) {
    // AskRiddle puts this prefix before the point it really wants, so that one more step lies
    // between answer and reply: "waitFor_clerkFirstRiddleOne" leads to "clerkFirstRiddleOne".
    const std::string afterThumb = "waitFor_";
    if (point.starts_with(afterThumb)) return {point.substr(afterThumb.size())};
    const Ref<BridgeTrollBase> troll = GetNPC().As<BridgeTrollBase>();
    if (point == "clerkSceneStart") {
        const int pursuesRiddles = troll->GetCharacterInt(BridgeTrollBase::pursueRiddlesKey);
        // Any value but 0 opens with the riddles, but the shop dialog is set to repeat at once
        // just for a stored 1.
        return {pursuesRiddles != 0 ? "clerkSceneStartPersueRiddles" : "clerkSceneStartDontPersueRiddles", [troll, pursuesRiddles] {
                    if (pursuesRiddles == 1) troll->SetShopDialogRepeat(true);
                }};
    }
    if (point == "clerkSceneStartDontPersueRiddles" || point == "clerkShopRepeat") return {"shop"};
    if (point == "clerkSceneStartPersueRiddles" || point.starts_with("clerkSceneTryPurchase")) return {"clerkFirstRiddle"};
    return AskRiddle(point);
}

NextPoint BridgeTrollClerkScene::AskRiddle(const std::string& point) {
    static constexpr const char* Answers[] = {"One", "Two", "Three"};
    const Ref<BridgeTrollBase> troll = GetNPC().As<BridgeTrollBase>();
    const int answer = troll->GetCharacterOptionResult(point);
    // With riddle "clerkSecondRiddle", right answer 0 and the player's answer 2, this gives
    // "waitFor_clerkSecondRiddleThree" and counts as incorrect.
    const auto judge = [troll, answer](const std::string& riddle, int right) -> NextPoint {
        return {"waitFor_" + riddle + Answers[answer], [troll, isRight = answer == right] {
                    isRight ? troll->OnCorrectAnswer() : troll->OnIncorrectAnswer();
                    troll->SetShopDialogRepeat(true);
                }};
    };
    // Has to come before the calls of judge, which uses the answer as an index into the three
    // names without testing it.
    if (answer < 0 || answer > 2) return {"clerkShopRepeat"};
    if (point == "clerkFirstRiddle") return judge("clerkFirstRiddle", 0);
    // The troll doesn't want to be asked about that photo twice.
    if (point == "clerkFirstRiddleThree" && answer == 2) return {"clerkSecondRiddleThreePhotoRepeat"};
    // Answers 0 and 2 to the first riddle lead on to the second, though 2 was wrong. After answer
    // 1 the point is "clerkFirstRiddleTwo", which matches nothing here and ends in the shop's
    // repeat line.
    if (point == "clerkFirstRiddleOne" || point == "clerkFirstRiddleThree") return judge("clerkSecondRiddle", 0);
    // The prefix also covers "clerkSecondRiddleThreePhotoRepeat", so the answer given after that
    // detour is judged like any other to the second riddle.
    if (point.starts_with("clerkSecondRiddle")) return judge("clerkThirdRiddle", 1);
    return {"clerkShopRepeat"};
}

// ---- The clerk comes back. ----

void BridgeTrollClerkScene::PerformCustomAction(const std::string& anAction) {
    if (anAction == "initialShake") {
        SceneCamera::ShakeScreen(1.25f, 0.75f);
        AudioManager::PlaySound(noticeSound);
    } else if (anAction == "ramenClerkFree" || anAction == "ramenClerkBegone") {
        // The action's name is also the name of the dialog that the troll says at the end of the
        // routine.
        BringClerk(anAction);
    } else {
        Base::PerformCustomAction(anAction);
    }
}

// The text is taken by value because the routine uses it after its waits, when a reference to the
// caller's string might no longer be valid.
Routine BridgeTrollClerkScene::BringClerk(std::string lastWords) {
    const Ref<BridgeTrollBase> troll = GetNPC().As<BridgeTrollBase>();
    // Set before the first wait, so that BridgeTrollClerkEnabler turns the scene down next time
    // even if this routine doesn't reach its end.
    Story::trollClerkPlayed = true;
    // This may be the last of the troll's scenes that the player hadn't seen.
    if (Story::trollCage >= TrollCage::Open) AchievementController::UnlockAchievement(AchievementController::AllTrollScenes);
    troll->canInteract = false;
    troll->enableInteractOnLoose = false;
    if (leaveStoreCheck && normalClerkScene && thisSceneContainer) leaveStoreCheck->OnPlayerEnter({this, &BridgeTrollClerkScene::ReturnToNormal});
    co_await Seconds(1.2f);

    troll->CancelMyDialogs();
    SceneCamera::ShakeScreen(1.5f, 1);
    ScenePlayer::EnablePlayerControl(false, this);
    AudioManager::MuteMusic(0);
    // The unmuting is tied to isSilent, which is ended below after 3 + 2 = 5 seconds. The player's
    // control is withheld for the same span, so both must be given back together.
    Begin(isSilent, [] { AudioManager::UnmuteMusic(1); });
    AudioManager::PlaySound(doorOpenSound);
    if (ramenClerkInDoor) ramenClerkInDoor->SetActive(true);
    troll->SetAnimTrigger("shock");
    co_await Seconds(3);

    troll->SayDialog(lastWords);
    co_await Seconds(2);
    isSilent.End();
    ScenePlayer::EnablePlayerControl(true, this);
    DialogManager::SetAllowTextSkip(true);
}

// Uses both pointers without a test, because BringClerk registers this method just when both are
// set.
void BridgeTrollClerkScene::ReturnToNormal() {
    normalClerkScene->SetActive(true);
    thisSceneContainer->Destroy();
}

REGISTER_COMPONENT(BridgeTrollClerkScene, FIELDS(ramenClerkInDoor, noticeSound, doorOpenSound, leaveStoreCheck, normalClerkScene, thisSceneContainer))
