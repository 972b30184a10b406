/*
 * Plays the second machine scene from the switching on to the waking in the fallen cave.
 * StartScene takes control from the player and turns the camera to the machine; GetNextPoint leads
 * through one choice to the line that brings SwitchOn. The later steps come as named actions from
 * the dialog and are queued in DialogManager, so that Gramps' walk, Rumble and Break keep pace
 * with the reader. Break ends in MoveToNewCave, which records the story, waits, moves everybody
 * and gives control back.
 */
#include "game/companions/joxxi/StudentFoxMachine2Scene.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/conditions/DisableContainer.h"
#include "game/world/ways/Warp.h"
#include "game/world/ways/WarpEnabler.h"

void StudentFoxMachine2Scene::StartScene() {
    // Checked before anything is taken over: control is given back at the end of MoveToNewCave,
    // which a scene that doesn't play would never reach.
    if (!CanPlayScene()) return;
    ScenePlayer::EnablePlayerControl(false, this);
    ScenePlayer::playerControl->FacePosition(teleporter->Position());
    PauseController::SetCherub("Joxxi");
    SceneCamera::SetCameraTarget(cameraTarget);
    SceneCamera::SetCameraAnimState("", 1.5f);
    Base::StartScene();
}

NextPoint StudentFoxMachine2Scene::GetNextPoint(const std::string& point) {
    if (point == "machineSecondScene1") {
        // Option 0 is the kind reply, and any other result gives the luck line. The flag set below
        // counts later, when StudentFoxMayorScene decides on an achievement.
        if (GetNPC()->GetCharacterOptionResult(point) != 0) return {"machineSecondSceneLuck"};
        return {"machineSecondSceneWork", [] { Story::niceToJoxxiAtMachine = true; }};
    }
    if (point == "machineSecondSceneWork" || point == "machineSecondSceneLuck") {
        // Both replies meet here, so the machine is switched on whatever the player has said.
        return {"machineSecondScene2", [this] { DialogManager::AddActionTrigger({this, &Self::SwitchOn}); }};
    }
    return {};
}

void StudentFoxMachine2Scene::SwitchOn() {
    teleporter->SetTrigger("activate2");
    AudioManager::PlaySound(runSound);
    npc->GetNpcAnimator()->CrossFade("ActivateMachine2");
    gramps->FaceDirection(Direction::Up);
}

void StudentFoxMachine2Scene::PerformCustomAction(const std::string& anAction) {
    // Each action waits until the lines before it have been read.
    if (anAction == "libraryKeeperWalk") DialogManager::AddActionTrigger({this, [this] { gramps->NavigatePath(grampsPath1); }});
    else if (anAction == "rumbleMachine") DialogManager::AddActionTrigger({this, &Self::Rumble});
    else if (anAction == "machineBreak") DialogManager::AddActionTrigger({this, &Self::Break});
}

void StudentFoxMachine2Scene::Rumble() {
    SceneCamera::ShakeScreen(0.5f, 0.5f);
    AudioManager::PlaySound(shakeSound);
    gramps->FaceDirection(Direction::Up);
}

void StudentFoxMachine2Scene::Break() {
    ScreenEffects::FlashScreen();
    SceneCamera::VibrateScreen(1.5f);
    AudioManager::PlaySound(breakSound);
    teleporter->SetTrigger("continue");
    npc->GetNpcAnimator()->CrossFade("Cling1");
    gramps->GetNpcAnimator()->CrossFade("TeleporterBreak");
    junkAnim->CrossFade("JunkFly");
    // She is put at the grab point in the same step as her clinging animation starts, so that the
    // two fit together.
    npc->SetPosition(joxxiGrabPoint->Position());
    MoveToNewCave();
}

Routine StudentFoxMachine2Scene::MoveToNewCave() {
    // The story, the return point and the containers are set before the wait, so the fallen cave
    // already holds while the roof is still coming down. StudentFoxMachineOldCaveRescue goes by
    // this same story value.
    Story::joxxiMachine = JoxxiMachine::Broken;
    if (newCaveWarp) SaveManager::SetWarpFromName(newCaveWarp->object->GetName());
    for (const Ref<DisableContainer>& each : enableContainersOnEnd) each->EnableChildren();
    HapticsController::PerformCustomHaptic(0.4f, 3.5f, 0.3f);
    co_await Seconds(timeBeforeSceneChange);

    ScreenEffects::FlashScreen();
    AudioManager::PlaySound(shakeSound);
    // Has to be read before the player is moved, because the partners' jump is given the place he
    // came from.
    const Vector3 before = GetPlayer()->Position();
    ScenePlayer::player->SetPosition(movePlayerToPoint->Position());
    PartnerManager::JumpPartnersImmediately(before);
    // The camera still looks at the machine from StartScene. It gets the player as its target
    // first and then jumps, so that it doesn't glide across between the two caves.
    SceneCamera::SetCameraTargetToPlayer();
    SceneCamera::InstantJumpCameraToPlayer();
    ScenePlayer::playerControl->WakeFromKo(1);
    // Passes the same owner as the call in StartScene that took control away.
    ScenePlayer::EnablePlayerControl(true, this);
    postWarpContainer->EnableWarps(true);
    if (smoke) smoke->Play();
}

REGISTER_COMPONENT(StudentFoxMachine2Scene, FIELDS(gramps, grampsPath1, teleporter, junkAnim, joxxiGrabPoint, cameraTarget, timeBeforeSceneChange,
                                                   runSound, shakeSound, breakSound, enableContainersOnEnd, postWarpContainer, newCaveWarp,
                                                   movePlayerToPoint, smoke))
