/*
 * Stages two falls from one portal, with a fight between them. Custom actions of the dialog start
 * each part, and the portal's listeners carry it on: the blob drops, StartFight makes it attack,
 * and its destruction leads through EndFight to the dialog about the vending machine. The camera
 * shows the meadow during the portal and the talk, and returns to the player for the fight and at
 * the end. A saved spawn point lets the scene resume after the fight.
 */
#include "game/companions/alice/AliceFlashbackScene2.h"

#include "engine/animation/Animator.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/companions/alice/AliceFlashbackPortal.h"
#include "game/companions/alice/AliceFlashbackScene2Death.h"
#include "game/companions/alice/AliceFlashbackVendingController.h"
#include "game/companions/alice/BunSister.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/save/SaveManager.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/ways/SpawnPoint.h"

void AliceFlashbackScene2::FirstFrame() {
    Base::FirstFrame();
    // PullVending saves this spawn point. Whoever loads from it starts with the same dialog that
    // EndFight would say, so the blob isn't fought twice.
    if (afterFight && SaveManager::GetSpawnPoint() == afterFight) startingDialogKey = "aliceFlashbackPortalTwo";
}

NextPoint AliceFlashbackScene2::GetNextPoint(const std::string& point) {
    const bool isAfterFight = point == "aliceFlashbackPortalTwo" || point == "aliceFlashbackPortalLoop";
    // Once the scene has been played, both keys lead to the loop, and the loop leads to itself.
    // Before that, Base decides.
    if (isAfterFight && hasPlayedOnce) return "aliceFlashbackPortalLoop";
    return Base::GetNextPoint(point);
}

void AliceFlashbackScene2::PerformCustomAction(const std::string& anAction) {
    // What falls does so before the line that tells of it; all else follows the last one.
    if (anAction == "pullMonster") PullMonster();
    else if (anAction == "pullVending") PullVending();
    else if (anAction == "startFight") DialogManager::AddActionTrigger({this, &Self::StartFight});
    else if (anAction == "postVendingPull") DialogManager::AddActionTrigger({this, &Self::PostVendingPull});
}

void AliceFlashbackScene2::LookUp() {
    ScenePlayer::playerControl->FaceDirection(Direction::Up);
    GetNPC()->FaceDirection(Direction::Up);
}

// ---- The blob. ----

void AliceFlashbackScene2::PullMonster() {
    SceneCamera::SetCameraTarget(meadowView);
    // The first listener is empty: the blob waits for the portal's end, whereas the vending
    // machine falls at its spawn moment.
    portal->StartPortal({}, {this, &Self::DropMonster});
    LookUp();
    SetAnimState("StandLook");
}

void AliceFlashbackScene2::DropMonster() {
    blob->object->SetActive(true);
    blob->object->GetBelow<Animator>()->CrossFade("Portal");
    blob->SetPosition(blobPoint->Position());
    // Time for the fall to play out. The blob then lies on the ground but stays peaceful until
    // StartFight sets aggro.
    After(0.66f, [this] { StandUpMonster(); });
}

void AliceFlashbackScene2::StandUpMonster() {
    Instantiate(GameController::defaultDeathPoof, blob->Position());
    // The fall is over: the blob is sorted with the rest of the scene again, and its real shadow
    // replaces the one used while falling.
    blob->GetSpriteRenderer()->sortingLayer = "Default";
    if (const Ref<Object> shadow = blob->object->Child("Shadow")) shadow->SetActive(true);
    if (const Ref<Object> shadow = blob->object->Child("Sprite/DummyShadow")) shadow->Destroy();
    ScenePlayer::playerControl->FaceDirection(Direction::Right);
    GetNPC()->FaceDirection(Direction::Right);
    SetAnimState("StandLook");
}

void AliceFlashbackScene2::StartFight() {
    // Who strikes beside her doesn't want to chat.
    GetNPC()->canInteract = false;
    SceneCamera::SetCameraTargetToPlayer();
    ScenePlayer::player->SetHealthQuiet(1);
    ScenePlayer::player->ForcePreventNextBlink();
    // Holds for this fight alone: a defeat now runs deathScene, which puts both fighters back, and
    // EndFight takes it out again.
    GameController::SetPlayerDeathScene(deathScene);
    blob->aggro = true;
    // Added once for all tries. A defeat moves the blob back instead of making a new one, so this
    // listener still waits for its end.
    blob->OnHittableDestroy({this, &Self::EndFight});
}

void AliceFlashbackScene2::EndFight() {
    ScenePlayer::playerControl->FacePosition(GetNPC()->Position());
    GameController::RemovePlayerDeathScene(deathScene);
    SceneCamera::SetCameraTarget(meadowView);
    SayDialog("aliceFlashbackPortalTwo");
}

// ---- The vending machine. ----

void AliceFlashbackScene2::PullVending() {
    // Saved before the machine falls, so that whoever quits from here on returns to this part and
    // not to the fight.
    SaveManager::SetSpawnPoint(afterFight);
    SceneCamera::SetCameraTarget(meadowView);
    portal->StartPortal({this, [this] { DropVending(); }}, {});
    LookUp();
}

Routine AliceFlashbackScene2::DropVending() {
    SetVendingLayer("SpriteUI");
    vendingMachine->SetActive(true);
    co_await EndOfFrame();
    co_await EndOfFrame();
    // Must come before PlayerDodgeVending, which chooses the side to roll to by the machine's
    // position.
    vendingMachine->SetPosition(vendingPosition->Position());
    vendingFallAnimator->CrossFade("Fall");
    PlayerDodgeVending();
    co_await Seconds(0.4f);
    GetNPC()->FaceDirection(Direction::Down);
    SetAnimState("Bounce");
    // The machine is drawn over everything for the first 0.4 seconds of its fall only. After that,
    // characters are sorted against it as usual.
    SetVendingLayer("Default");
    co_await Seconds(0.6f);
    ScenePlayer::playerControl->FaceDirection(Direction::Right);
}

void AliceFlashbackScene2::SetVendingLayer(const char* layer) {
    for (const Ref<SpriteRenderer>& each : {vendingRenderer, lampPostRenderer}) {
        if (each) each->sortingLayer = layer;
    }
}

void AliceFlashbackScene2::PlayerDodgeVending() {
    if (!vendingAreaCheck->IsPlayerInArea()) return;
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    // He rolls away from the machine's middle, then looks back at it. With the machine at x = 10,
    // a player at 10.5 rolls right and faces left, and one at 9.5 does the opposite. At exactly 10
    // he rolls right.
    const bool isRight = hero->Position().x >= vendingMachine->Position().x;
    hero->DodgeRoll({isRight ? 1.0f : -1.0f, 0}, false, true);
    hero->FaceDirection(isRight ? Direction::Left : Direction::Right);
}

void AliceFlashbackScene2::PostVendingPull() {
    // Ends the meadow view that PullVending chose, and lets the player speak to Alice again, which
    // StartFight had stopped.
    SceneCamera::SetCameraTargetToPlayer();
    GetNPC()->canInteract = true;
    vendingController->showVendingMachine = true;
}

REGISTER_COMPONENT(AliceFlashbackScene2, FIELDS(portal, blob, blobPoint, deathScene, afterFight, vendingMachine, vendingPosition, meadowView,
                                                vendingFallAnimator, vendingAreaCheck, vendingRenderer, lampPostRenderer, vendingController))
