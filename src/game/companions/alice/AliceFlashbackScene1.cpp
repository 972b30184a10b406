/*
 * Runs the sword lesson. Custom actions of the dialog hand over the sword, and the callback given
 * to HoldItem then opens the training. FirstFrame has hooked OnDummyKill to the dummies, so from
 * there on their destruction drives the scene, until the last one removes the wall and brings on
 * Alice's next dialog.
 */
#include "game/companions/alice/AliceFlashbackScene1.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/core/entities/Hittable.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/interface/items/Item.h"
#include "game/world/areas/NoSlashArea.h"

void AliceFlashbackScene1::FirstFrame() {
    for (const Ref<Hittable>& each : dummies) each->OnHittableDestroy({this, &AliceFlashbackScene1::OnDummyKill});
}

void AliceFlashbackScene1::StartScene() {
    // Asked before Base::StartScene, so that a scene which can't play leaves Alice's parent and
    // the small body as they are. EndLogic lets the player speak to that body again.
    if (CanPlayScene()) {
        npc->object->SetParent(nullptr);
        if (remoteBody) remoteBody->canInteract = false;
        ScenePlayer::playerControl->FacePosition(npc->Position());
    }
    Base::StartScene();
}

void AliceFlashbackScene1::PerformCustomAction(const std::string& anAction) {
    if (anAction == "playerGetSword") GiveSword();
    else if (anAction == "aliceSlash") ShowSlash();
    else if (anAction == "endLogic") EndLogic();
}

void AliceFlashbackScene1::GiveSword() {
    SetAnimState("StandLook");
    ScenePlayer::playerControl->HoldItem(swordItem, {this, &AliceFlashbackScene1::BeginTraining});
}

void AliceFlashbackScene1::BeginTraining() {
    if (globalNoSlash) globalNoSlash->object->SetActive(false);
    SayDialog("aliceFlashbackTwo1");
    npc->canInteract = true;
    npc->EnableCollider(true);
}

void AliceFlashbackScene1::ShowSlash() {
    ScenePlayer::playerControl->SetPlayerAnimState("PostTrainQuick");
    ScenePlayer::playerControl->FaceDirection(Direction::Down);
    AudioManager::PlaySound(swordSwingSound);
}

void AliceFlashbackScene1::EndLogic() {
    if (remoteBodyChatScene) remoteBodyChatScene->startingDialogKey = "aliceFlashbackPostDialog";
    if (remoteBody) remoteBody->canInteract = true;
    After(4, [this] { npc->CancelMyDialogs(); });
}

void AliceFlashbackScene1::OnDummyKill() {
    // Stays off from the first dummy to the last; AllDummiesDefeated turns it on again.
    GetNPC()->canInteract = false;
    npc->FacePlayer();
    npc->SayDialogAsynch("hitDummy" + std::to_string(dummyHitIndex));
    // With three dummies she says hitDummy1, hitDummy2 and hitDummy3. The third raises the index
    // to 4, which is more than 3, and the lesson ends. Their order doesn't matter, as they are
    // merely counted.
    if (++dummyHitIndex > static_cast<int>(dummies.size())) AllDummiesDefeated();
}

void AliceFlashbackScene1::AllDummiesDefeated() {
    if (eastWarpWall) {
        // The poof takes its place from the wall, so it has to come before Destroy.
        Instantiate(GameController::defaultDeathPoof, eastWarpWall->Position());
        eastWarpWall->Destroy();
    }
    ScenePlayer::playerControl->FacePosition(npc->Position());
    SayDialog("aliceFlashbackThree");
    npc->canInteract = true;
    npc->facingThreshold = 80;
}

REGISTER_COMPONENT(AliceFlashbackScene1, FIELDS(remoteBody, globalNoSlash, eastWarpWall, remoteBodyChatScene, swordItem, dummies, swordSwingSound))
