/*
 * Leads Alice to the vending machine, lifts her to its slot and ends the talk with the small
 * machine body. Custom actions of the dialog start each step. The walk is shared by a timed
 * routine and Frame, which both read and write vendingPathIndex, while the climb happens inside a
 * jump cut. Several steps change speed, physics, layer or shadow for a while, and a later action
 * has to restore them.
 */
#include "game/companions/alice/AliceFlashbackSodaScene.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/physics/Body.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/companions/alice/BunSister.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/dialog/DialogManager.h"
#include "game/story/machine/SadMachineRemoteBody.h"
#include "game/world/things/DescriptionText.h"

void AliceFlashbackSodaScene::PerformCustomAction(const std::string& anAction) {
    if (anAction == "walkToVending") WalkToVending();
    else if (anAction == "returnBunSpeed") ReturnBunSpeed();
    else if (anAction == "cutToBunStack") CutToBunStack();
    else if (anAction == "afterBunStack") AfterBunStack();
    else if (anAction == "sadMachineShutdown") DialogManager::AddActionTrigger({this, &Self::ShutDown});
    else if (anAction == "endLogic") DialogManager::AddActionTrigger({this, &Self::EndLogic});
}

// ---- To the machine. ----

void AliceFlashbackSodaScene::WalkToVending() {
    GetNPC()->SetSpeed(wakToSodaSpeed);
    // Stays set until ReturnBunSpeed, which also resets Alice's speed and destroys playerPush.
    playerPhysics->keepsY = true;
    SetAnimState("Idle");
    WalkToVendingEnumerator();
    playerPush->SetActive(true);
    // As a child of Alice at her own position, it moves along with her on the walk.
    playerPush->SetParent(npc->object);
    playerPush->SetLocalPosition({});
}

// Index 1 or 2 tells Frame which point to walk to, and 99 that the walk is over. She heads for the
// first point for half a second, then for the second. After 1.25 seconds the walk ends wherever
// she is, so a blocked path can't hold up the scene. If Frame has set 99 early, the check for 1
// keeps her from setting off again.
Routine AliceFlashbackSodaScene::WalkToVendingEnumerator() {
    npc->movementType = MovingDialog::MovementType::TransformBased;
    vendingPathIndex = 1;
    co_await Seconds(0.5f);
    // Alice may have reached the first point already.
    if (vendingPathIndex == 1) vendingPathIndex = 2;
    co_await Seconds(0.75f);
    vendingPathIndex = 99;
    // Frame doesn't change this when she arrives early, so the routine has to run to its end.
    npc->movementType = MovingDialog::MovementType::RigidbodyBased;
    npc->FaceDirection(Direction::Up);
}

void AliceFlashbackSodaScene::Frame() {
    if (vendingPathIndex != 1 && vendingPathIndex != 2) return;
    npc->MoveTowardsAndStop((vendingPathIndex == 1 ? toVendingPath1 : toVendingPath2)->Position());
    // Measured to the second point even while she heads for the first. At a distance of 0.2 she
    // has arrived; at 0.3 she walks on.
    if ((npc->Position() - toVendingPath2->Position()).Length() > 0.25f) return;
    vendingPathIndex = 99;
    npc->FaceDirection(Direction::Up);
}

void AliceFlashbackSodaScene::ReturnBunSpeed() {
    GetNPC()->ResetSpeed();
    playerPhysics->keepsY = false;
    if (playerPush) playerPush->Destroy();
}

// ---- Up to the slot, and down again. ----

void AliceFlashbackSodaScene::CutToBunStack() {
    PlayerGear::SpendMoney(2);
    ScreenEffects::DoJumpCut(0, 1, {this, &Self::DuringAliceStackCut}, {this, &Self::AfterAliceStackCut});
}

void AliceFlashbackSodaScene::DuringAliceStackCut() {
    // Both are moved during the cut, so the player doesn't see them jump to their places.
    npc->SetPosition(bunStackPos->Position());
    // The layer and the shadow stay changed until AfterBunStack.
    npc->ChangeLayer(1);
    // She stands on him, not on the ground.
    if (const Ref<Object> shadow = npc->object->Child("Shadow")) shadow->SetActive(false);
    SetAnimState("AliceSoda3");
    if (eastWarpWall) eastWarpWall->Destroy();
    ScenePlayer::player->SetPosition(playerStackPos->Position());
    ScenePlayer::playerControl->FaceDirection(Direction::Down);
}

void AliceFlashbackSodaScene::AfterBunStack() {
    // Brings back the layer and the shadow but moves nobody: she and the player stay where they
    // are and just turn.
    GetNPC()->ChangeLayer(0);
    if (const Ref<Object> shadow = npc->object->Child("Shadow")) shadow->SetActive(true);
    GetNPC()->FaceDirection(Direction::Down);
    ScenePlayer::playerControl->FaceDirection(Direction::Left);
}

// ---- The end of a conversation. ----

void AliceFlashbackSodaScene::ShutDown() {
    if (machineShutdownParticle) machineShutdownParticle->Play();
    remoteBodyAnim->CrossFade("Shutdown");
    // Set as the start state too, so that a return to that state doesn't wake the machine.
    remoteBody->startAnimStateName = "Shutdown";
}

void AliceFlashbackSodaScene::EndLogic() {
    // Comes before the check, so Alice leaves even if the small body or its description is gone.
    GetNPC()->NavigatePath(endPath);
    if (!remoteBody || !remoteBodyDescription) return;
    // The body can't be talked to any more. The description is laid over it instead, so that the
    // player still finds something to read there.
    remoteBody->canInteract = false;
    remoteBodyDescription->object->SetParent(remoteBody->object);
    remoteBodyDescription->object->SetLocalPosition({});
    remoteBodyDescription->object->SetActive(true);
}

REGISTER_COMPONENT(AliceFlashbackSodaScene, FIELDS(bunStackPos, playerStackPos, playerPhysics, playerPush, machineShutdownParticle, endPath, remoteBody,
                                                   remoteBodyAnim, remoteBodyDescription, eastWarpWall, wakToSodaSpeed, toVendingPath1, toVendingPath2))
