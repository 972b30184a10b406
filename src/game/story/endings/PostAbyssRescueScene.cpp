/*
 * Runs the rescue after the fall, from the dark to the moment the player walks on with a friend at
 * his side. FirstFrame either plays it from the start, when the save stands at initialSpawnPoint,
 * or sets up the state after it. Both ways choose one rescuer and hand the other friends to
 * DoorSealScene. In the full scene startingText plays in the dark, StartScene brings back the
 * light, and dialog actions trigger the pull up and the machine. SetEndValues then frees the
 * player and makes the rescuer his partner.
 */
#include "game/story/endings/PostAbyssRescueScene.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "game/bosses/bun/BunAxe.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/endings/DoorSealScene.h"
#include "game/story/machine/SadMachine.h"
#include "game/world/areas/VibrateScreenArea.h"
#include "game/world/ways/SpawnPoint.h"

void PostAbyssRescueScene::FirstFrame() {
    Base::FirstFrame();
    Log::Message("Starting rescue scene.");
    befriendedRiviz = Story::befriendedRiviz;
    befriendedJoxxi = Story::befriendedJoxxi;
    befriendedRodazu = Story::befriendedRodazu;
    if (initialSpawnPoint && SaveManager::GetSpawnPoint() == initialSpawnPoint) {
        // An error in here is logged and goes no further, so the rescuer is still chosen and the
        // dialog still started; otherwise the player could be left in the dark.
        try {
            FallIntoTheDark();
        } catch (const std::exception& error) {
            Log::Error(std::string("RescueScene Error: ") + error.what());
        }
        // This has to come first: WakeRescuer and TransferNpcs both go by mainNpc.
        ChooseRescuer();
        WakeRescuer();
        TransferNpcs();
        mainNpc->SetScene(this);
        Log::Message("Attempting to start rescue scene dialog...");
        startingTextNpc->PlayScene(startingText);
    } else {
        ChooseRescuer();
        TransferNpcs();
        // At the door she has stopped following: a player who quit there would be back without her. She hasn't been away, so
        // the notes of somebody who joins aren't played.
        SaveManager::SetPartners(mainNpc->GetCharacterName());
        PartnerManager::TrySpawnPartnerOnStart();
        if (rumbleSource) rumbleSource->Play();
    }
    AudioManager::SetCustomParameter("musicPitch", 1);
    Log::Message("Rescue scene started.");
}

// In the dark

void PostAbyssRescueScene::FallIntoTheDark() {
    if (object->IsActiveInScene()) MakeSureThatItStarts();
    darkness->SetActive(true);
    vibrateScreenArea->object->SetActive(false);
    PartnerManager::DestroyPartnerObjects();
    PartnerManager::ClearPartners();
    ScenePlayer::EnablePlayerControl(false, this);
    playerControl->SetPlayerAnimState("PostAbyssCatch1");
    // As a trigger his body doesn't collide with anything solid while he hangs there. SetEndValues
    // makes it solid again.
    playerScript->Get<Collider>()->isTrigger = true;
    Darken();
}

void PostAbyssRescueScene::Darken() {
    const Ref<SpriteRenderer> picture = playerControl->GetRenderer();
    // The layer's name is kept so that Undarken can put the player back where he was drawn before.
    playerCurrentSortingLayer = picture->sortingLayer.GetName();
    picture->sortingLayer = ABOVE_DARKNESS_LAYER;
    GameController::ShowUi(false, this);
}

void PostAbyssRescueScene::Undarken() {
    playerControl->GetRenderer()->sortingLayer = playerCurrentSortingLayer;
    playerControl->SetPlayerAnimState("PostAbyssCatch2");
    // There is no ground below the player for a shadow.
    playerControl->HidePlayerShadow(true);
    if (darkness) darkness->Destroy();
    GameController::ShowUi(true, this);
    AudioManager::PlaySound(catchSound);
    if (vibrateScreenArea) vibrateScreenArea->object->SetActive(true);
    if (rumbleSource) rumbleSource->Play();
}

// A second try for startingText, about 0.75 seconds in. It does nothing if the text is playing or
// has played.
Routine PostAbyssRescueScene::MakeSureThatItStarts() {
    co_await EndOfFrame();
    co_await Seconds(0.75f);
    co_await EndOfFrame();
    if (startingText->IsPlaying() || startingText->hasPlayedOnce) co_return;
    Log::Message("Backup rescue scene starting text called, attempting to start...");
    startingTextNpc->PlayScene(startingText);
    Log::Message("Backup rescue scene started.");
}

// Which friend comes

void PostAbyssRescueScene::ChooseRescuer() {
    // Rodazu goes before Riviz, and Riviz before Joxxi, who is also the choice when no flag is
    // set. With Riviz and Joxxi as friends, Riviz comes to the rescue and TransferNpcs sends Joxxi
    // to the door.
    if (befriendedRodazu) mainNpc = tutorialBun;
    else if (befriendedRiviz) mainNpc = exploreFriend;
    else mainNpc = studentFox;
}

void PostAbyssRescueScene::WakeRescuer() {
    mainNpc->object->SetActive(true);
    if (mainNpc != Ref<NPC>(tutorialBun)) return;
    if (bunAxe) bunAxe->object->SetActive(true);
    tutorialBun->SetNoticeDialogGroup("NO_NEW_DIALOG");
    tutorialBun->SetAllLooseDialogGroups("NO_NEW_DIALOG");
}

void PostAbyssRescueScene::TransferNpcs() {
    if (!doorSealScene) return Log::Error("ERROR: RescueScene missing DoorSealScene!");
    if (befriendedRodazu && mainNpc != Ref<NPC>(tutorialBun)) doorSealScene->TransferRodazu(tutorialBun, bunAxe);
    if (befriendedJoxxi && mainNpc != Ref<NPC>(studentFox)) doorSealScene->TransferJoxxi(studentFox);
    if (befriendedRiviz && mainNpc != Ref<NPC>(exploreFriend)) doorSealScene->TransferRiviz(exploreFriend);
}

// Up

void PostAbyssRescueScene::StartScene() {
    // Undarken destroys the darkness and can't be taken back, so it mustn't run for a scene that
    // won't play.
    if (!CanPlayScene()) return;
    Undarken();
    SetAnimState("PostAbyssCatch1");
    SceneCamera::ShakeScreen(0.3f, 1);
    Base::StartScene();
}

void PostAbyssRescueScene::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction == "pullPlayerUp") PullPlayerUp();
    if (anAction == "holdUpMachine") HoldUpMachine();
}

// The player flails for 1.5 seconds, then a dummy shows the climb for 6 while he is hidden. He is
// moved and given his idle pose before he is shown again, so the change of place isn't seen.
Routine PostAbyssRescueScene::PullPlayerUp() {
    if (!std::exchange(pullUpPlayerOnce, false)) co_return;
    SetAnimState("PostAbyssCatch2");
    if (!flailAudioSource) {
        flailAudioSource = AudioManager::GetAudioSource();
        flailAudioSource->clip = flailSound;
        flailAudioSource->loop = true;
    }
    flailAudioSource->Play();
    co_await Seconds(1.5f);
    flailAudioSource->Stop();
    playerControl->HidePlayer(true);
    dummyPlayerAnim->CrossFade("PullUp");
    co_await Seconds(6);
    playerScript->SetPosition(newPlayerPosition->Position());
    dummyPlayerAnim->object->Destroy();
    playerControl->SetPlayerAnimState("Idle");
    playerControl->HidePlayer(false);
}

// The machine

void PostAbyssRescueScene::HoldUpMachine() {
    if (!InventoryManager::PlayerOwnsItem(sadMachineItem)) InventoryManager::GainItem(sadMachineItem);
    playerControl->HoldItem(sadMachineItem, {this, &PostAbyssRescueScene::PutMachineAway}, "PlayerItemUse", 2, false);
    // The machine itself takes the place of the item's picture: it hangs on the prop and so moves
    // with it, while the picture is emptied and hidden. PutMachineAway reverses this.
    sadMachineNpc->object->SetParent(playerPropSprite->object);
    sadMachineNpc->object->SetLocalPosition({});
    playerPropSprite->sprite = nullptr;
    playerControl->ShowHeldItem(false);
    sadMachineNpc->object->SetActive(true);
    DialogManager::AddPause(3);
    DialogManager::AddTextDescription(InventoryManager::GetItemPickupText(sadMachineItem));
    sadMachineNpc->SayDialog(Story::idStoleSadMachine ? "postAbyssCatchHoldUp" : "postAbyssCatchHoldUpSkippedBroken");
    // Queued behind the machine's line, so the item stays up until that has been said.
    // PutMachineAway was handed to HoldItem above as its callback.
    DialogManager::AddActionTrigger({&*playerControl, &PlayerControl::StowItem});
    DialogManager::AddActionTrigger({this, &PostAbyssRescueScene::SetEndValues});
}

void PostAbyssRescueScene::PutMachineAway() {
    playerPropSprite->sprite = sadMachineHoldUpSprite;
    playerControl->ShowHeldItem(true);
    sadMachineNpc->object->Destroy();
    DialogManager::CancelAllDialog();
    SayDialog("postAbyssCatch2");
    playerControl->ClearPlayerTrail();
    DialogManager::AddActionTrigger({this, &PostAbyssRescueScene::SetEndValues});
}

void PostAbyssRescueScene::SetEndValues() {
    // HoldUpMachine and PutMachineAway both queue this. Whichever trigger fires first does the
    // work, and a later one changes nothing.
    if (!std::exchange(setEndValuesOnce, false)) return;
    playerScript->Get<Collider>()->isTrigger = false;
    if (const Ref<Collider> body = mainNpc->GetCollider()) body->isTrigger = false;
    ScenePlayer::EnablePlayerControl(true, this);
    // The rescuer gets the same parent as the player, and so does the axe below if Rodazu came.
    const Ref<Object> place = playerScript->object->Parent();
    mainNpc->object->SetParent(place);
    mainNpc->SetPartner(true);
    mainNpc->FollowTarget();
    // If the player quits after this, he goes on from the ledge and doesn't fall again.
    if (const Ref<SpawnPoint> ledge = newPlayerPosition->Get<SpawnPoint>()) ledge->SetAsSpawnPoint();
    if (mainNpc != Ref<NPC>(tutorialBun)) return;
    mainNpc->SetAnimState("Idle");
    if (!bunAxe) return;
    bunAxe->object->SetParent(place);
    bunAxe->SetBun(tutorialBun);
    bunAxe->SetFollowBun(true);
}

REGISTER_COMPONENT(PostAbyssRescueScene, FIELDS(initialSpawnPoint, doorSealScene, exploreFriend, studentFox, tutorialBun, bunAxe, startingText, startingTextNpc,
                                                darkness, playerScript, playerControl, dummyPlayerAnim, newPlayerPosition, vibrateScreenArea,
                                                sadMachineItem, sadMachineHoldUpSprite, playerPropSprite, sadMachineNpc, catchSound, flailSound, rumbleSource))
