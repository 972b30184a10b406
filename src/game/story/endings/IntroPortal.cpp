/*
 * Plays the portal that drops the player into the world, either at the start of a game or again
 * after its end to bring Riviz back. FirstFrame chooses between the full show and only leaving the
 * mark on the ground. In the full show the player is hidden and held until EndOfAnimation, reached
 * through the animation, a timer or an early move, hands him back and destroys the portal.
 * Story::introPortal and Story::postgamePortal record that it has been seen.
 */
#include "game/story/endings/IntroPortal.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/hud/HealthBar.h"
#include "game/interface/hud/MoneyCount.h"
#include "game/interface/hud/TextTutorialSpawner.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/scenery/RunSquirrel.h"

// ---- Beginning and end. ----

void IntroPortal::FirstFrame() {
    // The postgame is looked at first because Story::introPortal may long be set by then; the
    // second showing would otherwise stop at the mark on the ground.
    isPostgamePortal = Story::postGame && Story::postgamePortal == PostgamePortal::Waits;
    if (!isPostgamePortal && Story::introPortal) {
        SetPermenantGroundScuff();
        // It ran away when he came.
        if (runSquirrel) runSquirrel->object->Destroy();
        return object->Destroy();
    }
    if (!healthBar) healthBar = GameController::healthBar;
    if (!moneyCount) moneyCount = GameController::moneyCount;
    TakePlayer();
    After(animationEndTime, [this] { EndOfAnimation(); });
}

// The function given to Begin undoes the hiding and the inventory lock when EnablePlayer ends
// isPlayerAway. Control isn't part of it: it is held under `this` and has to be given back under
// the same key.
void IntroPortal::TakePlayer() {
    ScenePlayer::EnablePlayerControl(false, this);
    ScenePlayer::playerControl->HidePlayer(true);
    GameController::EnableInventory(false);
    GameController::EndCurrentJoystickMovement();
    ScenePlayer::playerControl->SetPosition(Position() + playerOffset);
    SceneCamera::InstantJumpCameraToPlayer();
    Begin(isPlayerAway, [] {
        if (ScenePlayer::playerControl) ScenePlayer::playerControl->HidePlayer(false);
        GameController::EnableInventory(true);
    });
}

void IntroPortal::Frame() {
    if (canMoveEarly && GameController::GetJoystickVector().Normalized().Length() > 0.05f) EndOfAnimation();
}

void IntroPortal::EndOfAnimation() {
    // The player may have moved before the animation closed it.
    EndPortal();
    EnablePlayer();
    if (!isPostgamePortal && joystickTutorialPrefab) Instantiate(joystickTutorialPrefab, Position() + playerOffset);
    SetPermenantGroundScuff();
    SetHealthbar();
    if (isPostgamePortal) {
        if (postgameExploreFriend) postgameExploreFriend->object->SetParent(object->Parent());
        PlayPostgameScene();
    }
    object->Destroy();
}

void IntroPortal::EnablePlayer() {
    isPlayerAway.End();
    if (HasPostgameScene()) {
        // The player listens to Riviz first.
        postgameExploreFriend->object->SetActive(true);
        // The scene takes its hold on the player before the portal lets go of its own, so that he
        // can't walk off in between.
        ScenePlayer::EnablePlayerControl(false, &*postgamePortalScene);
    }
    ScenePlayer::EnablePlayerControl(true, this);
}

// The mark moves to the portal's parent because both callers go on to destroy the portal.
// EndOfAnimation moves Riviz out in the same way.
void IntroPortal::SetPermenantGroundScuff() {
    if (!permenantScuff) return;
    permenantScuff->SetParent(object->Parent());
    permenantScuff->SetActive(true);
}

void IntroPortal::SetHealthbar() {
    if (moneyCount) moneyCount->ShowAnimated();
    if (!healthBar) return;
    healthBar->HideHearts();
    healthBar->AddHeartsAnimatedDelayed(SaveManager::GetMaxHealth(), 2);
}

// ---- What its animation shows. ----

void IntroPortal::BeginPortal() {
    Open();
    if (runSquirrel) runSquirrel->Panic();
}

void IntroPortal::EndPortal() {
    // Only the first call gets past the exchange. Until then Story::introPortal isn't set by this
    // portal, and FirstFrame would show the whole intro again.
    if (std::exchange(isSaved, true)) return;
    Story::introPortal = true;
    Close();
}

void IntroPortal::HidePlayer() {
    ScenePlayer::playerControl->HidePlayer(true);
    if (healthBar) healthBar->HideHearts();
    if (moneyCount) moneyCount->HideAnimated();
}

void IntroPortal::PerformHaptic(float strength) { HapticsController::PerformHaptic(strength); }

Routine IntroPortal::SpawnPostgameRiviz() {
    if (!isPostgamePortal || !postgameExploreFriend) co_return;
    postgameExploreFriend->object->SetActive(true);
    co_await Seconds(0.25f);
    postgameExploreFriend->ForceSayDialogAsynch("postgamePortalYell", 1.25f);
    co_await Seconds(exploreFriendSceneWait);
    PlayPostgameScene();
}

void IntroPortal::PlayPostgameScene() {
    // Not before she speaks: whoever quits until then comes out of the portal again, and hears her.
    Story::postgamePortal = PostgamePortal::Passed;
    // Riviz already stands here: no other is to be made for her.
    if (postgameExploreFriend) PartnerManager::AddPartner("ExploreFriend", postgameExploreFriend->object);
    else PartnerManager::AddPartner("ExploreFriend");
    // EndOfAnimation and SpawnPostgameRiviz both lead here, so a scene that has already played
    // isn't started again.
    if (HasPostgameScene() && !postgamePortalScene->hasPlayedOnce) postgameExploreFriend->PlayScene(postgamePortalScene);
}

REGISTER_COMPONENT(IntroPortal,
                   FIELDS(playerOffset, healthBar, moneyCount, joystickTutorialPrefab, permenantScuff, runSquirrel, animationEndTime, postgameExploreFriend,
                          postgamePortalScene, exploreFriendSceneWait),
                   OPERATIONS(BeginPortal, EndPortal, EndOfAnimation, EnableCanMoveEarly, HidePlayer, PerformHaptic, SpawnPostgameRiviz))
