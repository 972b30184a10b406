/*
 * Walks the player past the reader without his input, through a short talk, out into the dark and
 * on to the credits. FirstFrame takes control away, removes the partners and sets him walking;
 * StartScene starts the timer that brings him to a stand. The dialog's "playerLookOver" action
 * then starts LookAndLeave, which runs to the end by itself. Control isn't given back here.
 */
#include "game/story/endings/NoFriendsEndingScene.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/screens/CreditsController.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"

void NoFriendsEndingScene::FirstFrame() {
    Base::FirstFrame();
    ScenePlayer::EnablePlayerControl(false, this);
    playerControl->SetForceMovement(Vector3(playerWalkVector));
    PartnerManager::DestroyPartnerObjects();
    PartnerManager::ClearPartners();
    AudioManager::PlayAmbience(ambience);
    HideUi();
}

Routine NoFriendsEndingScene::HideUi() {
    GameController::ShowUi(false, this);
    // Once more, for a HUD that has begun later than this.
    co_await EndOfFrame();
    GameController::ShowUi(false, this);
}

void NoFriendsEndingScene::StartScene() {
    // CanPlayScene is asked first, so a call that comes too early doesn't use up startOnce.
    if (CanPlayScene() && std::exchange(startOnce, false)) {
        npc->noticeRange = 20;
        npc->SetLookAtTarget(true);
        arrival = ComeToStand();
    }
    Base::StartScene();
}

// PerformCustomAction has to stop this when it takes over. If the look began after 1 second, this
// would otherwise wake 2 seconds into it and replace the "Look" pose with "Stand".
Routine NoFriendsEndingScene::ComeToStand() {
    co_await Seconds(3);
    // The scene may be on its way out.
    if (!playerControl) co_return;
    playerControl->ClearForceMovement();
    playerControl->SetPlayerAnimState("Stand");
}

void NoFriendsEndingScene::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction != "playerLookOver" || !std::exchange(walkOnce, false)) return;
    // Somebody who reads fast gets here while he still walks.
    arrival.Stop();
    if (!playerControl) return;
    playerControl->ClearForceMovement();
    npc->CancelMyDialogs();
    playerControl->SetPlayerAnimState("Look");
    LookAndLeave();
}

// With the default look of 6 seconds he walks on at 6, the last lines start at 8, the screen goes
// black at 19 and the credits begin at 22.
Routine NoFriendsEndingScene::LookAndLeave() {
    co_await Seconds(playerLookOverDuration);
    if (!playerControl) co_return;
    playerControl->SetForceMovement(Vector3(playerWalkVector));
    playerControl->SetPlayerAnimState("Walk");
    co_await Seconds(2);
    npc->SayDialogAsynchSequence("noFriendsEndingSceneAsync", false);
    co_await Seconds(11);

    DialogManager::CancelAllDialog();
    npc->StopAsynchDialogs();
    if (black) black->SetActive(true);
    GameController::ShowUi(false, this);
    ScreenEffects::FadeOutScreen(99);
    AudioManager::PlayAmbience(nullptr);
    // He is stopped only after the picture has gone black, so the halt isn't seen.
    playerControl->ClearForceMovement();
    co_await Seconds(3);

    AudioManager::PlayRiff(endCreditsRiff, 1);
    // Before the credits: whoever turns the game off in the middle of them has seen it all the same.
    SaveManager::SetCurrentScene("EndCrowCutscene");
    SaveManager::SetIntergameInt("Ending.NoFriends", 1);
    AchievementController::UnlockAchievement(AchievementController::AnyEnding);
    AchievementController::CheckEndingAchievement();
    if (credits) credits->StartCredits();
}

REGISTER_COMPONENT(NoFriendsEndingScene, FIELDS(playerControl, ambience, playerLookOverDuration, playerWalkVector, credits, endCreditsRiff, black))
