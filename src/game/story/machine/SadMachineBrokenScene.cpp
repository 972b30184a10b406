/*
 * Plays the theft of the machine in stages that take their turn in the dialog queue. FixComponent
 * takes control from the player and starts the talk; PerformCustomAction then queues IdAppears,
 * IdStealsMachine and IdTeleportsAway by name. The last two start coroutines for their timed
 * steps. IdAppears has to come before the teleport, for it remembers the ambience that is played
 * again where the player lands.
 */
#include "game/story/machine/SadMachineBrokenScene.h"

#include <limits>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/StoryValues.h"
#include "game/world/looks/MagicCircle.h"
#include "game/world/ways/SpawnPoint.h"

void SadMachineBrokenScene::FixComponent() {
    ScenePlayer::EnablePlayerControl(false);
    ScenePlayer::playerControl->FaceDirection(Direction::Up);
    AudioManager::PlaySound(fixComponentSound);
    // The talk before the mending may have ended this scene.
    isPlaying = true;
    SayDialog("brokenPartFixed");
}

void SadMachineBrokenScene::PerformCustomAction(const std::string& anAction) {
    // These are queued as triggers, so that each stage waits for the lines that were queued before
    // it.
    if (anAction == "idAppears") DialogManager::AddActionTrigger({this, &SadMachineBrokenScene::IdAppears});
    if (anAction == "idStealMachine") DialogManager::AddActionTrigger({this, &SadMachineBrokenScene::IdStealsMachine});
    if (anAction == "idTeleportAway") DialogManager::AddActionTrigger({this, &SadMachineBrokenScene::IdTeleportsAway});
}

void SadMachineBrokenScene::IdAppears() {
    ScreenEffects::FlashScreen();
    id->object->SetActive(true);
    // Has to be read before the next call, which takes the usual ambience away.
    usualAmbience = AudioManager::me->ambienceSource->clip;
    AudioManager::PlayAmbience(nullptr);
    AudioManager::PlaySound(idAppearSound);
    PauseController::SetCherub("Id");
}

void SadMachineBrokenScene::IdStealsMachine() {
    // The flag is cleared in the same step that tests it, so a second trigger can't start the
    // coroutine again.
    if (std::exchange(idStealMachineOnce, false)) IdStealMachineEnumerator();
}

// With the default times the camera turns to the large hand after 2.6 seconds and back to the
// player after 11.1. The small circle ends 3 seconds later, at 14.1.
Routine SadMachineBrokenScene::IdStealMachineEnumerator() {
    smallCircle->object->SetActive(true);
    id->SetAnimState("StealMachine1");
    co_await Seconds(bigHandStartTime);
    SceneCamera::SetCameraTarget(bigHandCameraTarget);
    largeHandAnim->CrossFade("StealMachine");
    AudioManager::PlayAmbience(bigPortalAmbience);
    co_await Seconds(bigHandDuration);
    AudioManager::PlayAmbience(nullptr);
    SceneCamera::SetCameraTargetToPlayer();
    co_await Seconds(3);
    smallCircle->TriggerEnd();
}

void SadMachineBrokenScene::IdTeleportsAway() {
    if (!std::exchange(idTeleportOnce, false)) return;
    IdTeleportEnumerator();
    // The coroutine above isn't awaited: these objects are switched on while it still waits,
    // before the player has been moved.
    Objects::SetActive(enableAtEnd, true);
    // Undoes what IdAppears set.
    PauseController::ResetCherub();
}

Routine SadMachineBrokenScene::IdTeleportEnumerator() {
    id->SetAnimState("StealMachine2");
    co_await Seconds(2);
    ScreenEffects::FlashScreen();
    AudioManager::PlaySound(teleportSound);
    Story::idStoleSadMachine = true;
    if (destroyWarningAreaAtEnd) destroyWarningAreaAtEnd->Destroy();
    teleportPosition->SetAsSpawnPoint();
    // Taken while the player still stands at the old place. TeleportPartnersWithOffsets uses these
    // offsets once he has been moved.
    PartnerManager::RecordPartnerOffsets();
    // Otherwise the machine would lose sight of the player, and that would break off what is said where he lands.
    GetNPC()->forgetRange = std::numeric_limits<float>::max();
    teleportPosition->SpawnPlayer();
    AudioManager::PlayAmbience(usualAmbience);
    co_await NextPhysicsStep();
    PartnerManager::TeleportPartnersWithOffsets();
    PartnerManager::PartnerAnimState("ExploreFriend", "PostTeleportFall");
    PartnerManager::PartnerFaceDirection("ExploreFriend", Direction::Down);
    co_await NextPhysicsStep();
    co_await NextPhysicsStep();
    // Id breaks off in mid-word: what others have to say about it comes after him.
    if (DialogManager::CurrentTextExistWithSameTarget(id->GetDialogTarget())) DialogManager::CloseCurrentBubble();
    // Whoever walks back finds neither the machine nor its thief. Earlier their end would break off what is said where he lands.
    while (!ScenePlayer::PlayerControlEnabled()) co_await EndOfFrame();
    // This scene's own object goes with its parent, so this must stay the last step of the
    // coroutine.
    object->Parent()->Destroy();
}

REGISTER_COMPONENT(SadMachineBrokenScene, FIELDS(fixComponentSound, enableAtEnd, destroyWarningAreaAtEnd, id, smallCircle, bigHandCameraTarget, largeHandAnim,
                                                 bigHandStartTime, bigHandDuration, teleportPosition, idAppearSound, teleportSound, bigPortalAmbience))
