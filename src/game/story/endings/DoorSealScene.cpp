/*
 * Plays the end of the story at the great door: the player and his friends go in, the door is
 * sealed, they talk, hug, and the credits start. StartScene() sets everybody up and starts
 * SealDoor(), which ends by starting the talk. From there GetNextPoint() chooses the lines, and
 * the actions they name move the friends, the camera and the music. The last of them leads through
 * BeginHug() and Hug() to EndGame(), while Frame() draws the friends together. The steps share the
 * three befriended flags and the three companion references, which may be null.
 */
#include "game/story/endings/DoorSealScene.h"

#include <map>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/Mixer.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "engine/physics/Collider.h"
#include "game/bosses/bun/BunAxe.h"
#include "game/characters/npc/NPCLookTarget.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/core/entities/SpriteRendererModifyer.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioClipMusicChunk.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/screens/CreditsController.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/country/LibraryReaderBase.h"
#include "game/story/machine/SadMachine.h"
#include "game/story/merchants/CaravanerBase.h"
#include "game/world/looks/SwapSprites.h"

/// Until nothing can be seen through it any more.
static constexpr float ExitDoorCloseSeconds = 1.4f;

// Which friends are there

void DoorSealScene::ReadFriends() {
    // Riviz also counts as a friend in the ending without friends, so that one is talked through
    // and recorded with him. StartScene() reads the flags once, and the talk, the last pose and
    // the ending all go by these copies.
    befriendedRiviz = Story::befriendedRiviz || SaveManager::IsNoFriendsEnding();
    befriendedJoxxi = Story::befriendedJoxxi;
    befriendedRodazu = Story::befriendedRodazu;
}

std::string DoorSealScene::GetFriendsCombinationString() const {
    // The order of the names is fixed, as dialog keys and saved endings are built from it and
    // EndGame() compares it. Joxxi and Riviz without Rodazu give "JoxxiRiviz", and so
    // "sealDoorBranchingSceneJoxxiRiviz" and "Ending.JoxxiRiviz".
    return std::string(befriendedRodazu ? "Rodazu" : "") + (befriendedJoxxi ? "Joxxi" : "") + (befriendedRiviz ? "Riviz" : "");
}

void DoorSealScene::TransferRiviz(Ref<ExploreFriend> aRiviz) {
    // Later steps find Riviz by this reference, and leave him out if it is null.
    exploreFriend = aRiviz;
    PlaceAtDoor(aRiviz, rivizStartPoint, "DoorSealWaiting");
}

void DoorSealScene::TransferJoxxi(Ref<StudentFox> aJoxxi) {
    studentFox = aJoxxi;
    PlaceAtDoor(aJoxxi, joxxiStartPoint, "FollowIdle");
}

void DoorSealScene::TransferRodazu(Ref<TutorialBun> aRodazu, Ref<BunAxe> aAxe) {
    tutorialBun = aRodazu;
    PlaceAtDoor(aRodazu, rodazuStartPoint, "Idle");
    aRodazu->SetNoticeDialogGroup("NO_NEW_DIALOG");
    aRodazu->SetAllLooseDialogGroups("NO_NEW_DIALOG");
    if (!aAxe) return;
    // The axe's place is reckoned from Rodazu's, so he has to be put at the door first.
    aAxe->SetPosition(aRodazu->Position() + Vector3(1, -1, 0));
    aAxe->object->SetParent(nullptr);
    aAxe->object->SetActive(true);
}

void DoorSealScene::PlaceAtDoor(Ref<Companion> who, Ref<Object> place, const char* state) {
    // Both the companion and the place must exist. Without its old parent, the companion no longer
    // moves or disappears with it. As another subject of the talk, it can then speak and be looked
    // at through OnOtherSubjectTalk().
    who->SetPosition(place->Position());
    who->object->SetParent(nullptr);
    who->object->SetActive(true);
    who->SetAnimState(state);
    who->FaceDirection(Direction::Up);
    who->canInteract = false;
    GetNPC()->AddOtherSubject(who);
}

// The door

void DoorSealScene::StartScene() {
    // CanPlayScene() is asked first, so a call that comes too early doesn't use up startOnce. The
    // base class gets every call, the setup runs once. GatherPartners() has to come before
    // SealDoor(), which takes the companions out of the party through SendIn().
    if (CanPlayScene() && std::exchange(startOnce, false)) {
        ReadFriends();
        GatherPartners();
        ScenePlayer::EnablePlayerControl(false, this);
        PartnerManager::EnablePartnerAgency(false, this);
        if (yuNpc) {
            // As the player's child at no distance, it goes wherever he goes.
            yuNpc->object->SetParent(GetPlayer());
            yuNpc->object->SetLocalPosition({});
        }
        SealDoor();
    }
    Base::StartScene();
}

void DoorSealScene::GatherPartners() {
    PartnerManager::RemoveScenesFromPartnerNpcs();
    for (const Ref<NPC>& each : PartnerManager::GetCurrentPartnerNPCs()) {
        // The sad machine is no companion who walks in: the player pulls it out later, in
        // PullOutSadMachine().
        if (!each.As<SadMachine>()) npc->AddOtherSubject(each);
    }
    // At this point these references are set only for friends who were handed over or assigned
    // beforehand. Those who come in with the player get theirs in SendIn().
    if (exploreFriend) exploreFriend->SetAnimState("DoorSealWaiting");
    if (studentFox) {
        studentFox->ClearPanicAndWorry();
        studentFox->SetAnimState("FollowIdle");
        studentFox->FaceDirection(Direction::Up);
    }
}

Routine DoorSealScene::SealDoor() {
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    caravaner->SetLookTarget(lookRightTarget);
    // The player has no control now, so this movement goes on until ClearForceMovement() below.
    // Without that call he would walk on during the sealing.
    hero->SetForceMovement({0, -0.75f, 0});
    for (const Ref<NPC>& each : PartnerManager::GetCurrentPartnerNPCs()) {
        if (!each.As<SadMachine>()) SendIn(each);
    }
    co_await Seconds(playerWalkTime);
    hero->ClearForceMovement();
    hero->FaceDirection(Direction::Up);
    co_await Seconds(doorCloseStartTime);

    doorSealAnimator->CrossFade("DoorSeal");
    // Whoever SendIn() handled last is stopped here even if his path isn't finished, so that he
    // stands still and faces the door while it closes.
    if (lastPartner) {
        lastPartner->StopWaypointing();
        lastPartner->StopMoving();
        lastPartner->FaceDirection(Direction::Up);
        if (lastPartner.As<ExploreFriend>()) lastPartner->SetAnimState("DoorSealWaiting");
    }
    if (doorSealSnapshot) doorSealSnapshot->TransitionTo(doorSealSnapshotTime);
    co_await Seconds(doorSealSnapshotTime);
    if (rumbleSource) rumbleSource->Stop();
    AudioManager::PlayRiff(doorCloseSound, 1);
    // The snapshot's time has already passed since the animation began, so it is taken off. If the
    // door needs 5 seconds and the snapshot 2, the sound comes after 2 and the scene goes on 3
    // later.
    co_await Seconds(doorCloseDuration - doorSealSnapshotTime);

    libraryReader->SetAnimState("SealDoorEnd");
    caravaner->SetAnimState("SealDoorEnd");
    campfireBear->SetAnimState("SealDoorEnd");
    campfireBear->UpdateLookThreshold(0.1f);
    // Clears what is still queued, so that the talk about the sealed door doesn't wait behind old
    // lines.
    DialogManager::CancelAllDialog();
    SayDialog(postAnimDialog);
}

void DoorSealScene::SendIn(Ref<NPC> partner) {
    lastPartner = partner;
    // A companion who hasn't caught up with the player is put beside the door, so that the door can't close before him.
    const Vector3 door = ScenePlayer::playerControl->Position() + Vector3(0, 1, 0);
    // A partner 3 units from that point is moved there, one at 0.8 walks from where he is.
    if (Distance(partner->Position(), door) > 1) partner->SetPosition(door);
    if (const Ref<ExploreFriend> riviz = partner.As<ExploreFriend>()) exploreFriend = riviz;
    if (const Ref<TutorialBun> rodazu = partner.As<TutorialBun>()) tutorialBun = rodazu;
    if (const Ref<StudentFox> joxxi = partner.As<StudentFox>()) {
        studentFox = joxxi;
        joxxi->SetAnimState("Walking");
        // Has to be set before NavigatePath() below sends her along this path.
        if (partnerStartPath) partnerStartPath->endAnimationTrigger = "EndStandUp";
    }
    // The party is dissolved here. EndGame() sets Story::regainPartners for later.
    partner->SetPartner(false);
    if (partnerStartPath) partner->NavigatePath(partnerStartPath);
    partner->canInteract = false;
}

// The talk

NextPoint DoorSealScene::GetNextPoint(const std::string& point) {
    // The talk goes from the first scene to one friend's own, then to a third for all, and last to
    // the branch for this group of friends. Riviz has precedence, then Joxxi. With Joxxi and
    // Rodazu it is "sealDoorScene2Joxxi", "sealDoorScene3" and
    // "sealDoorBranchingSceneRodazuJoxxi". After a branch the empty point is returned.
    if (point == "sealDoorScene1") {
        return {befriendedRiviz   ? "sealDoorScene2Riviz"
                : befriendedJoxxi ? "sealDoorScene2Joxxi"
                                  : "sealDoorScene2Rodazu",
                [this] {
                    DialogManager::AddActionTrigger({this, [this] { LetBearLook(bearLookDownPos); }});
                }};
    }
    if (point.starts_with("sealDoorScene2")) return "sealDoorScene3";
    if (point == "sealDoorScene3") return "sealDoorBranchingScene" + GetFriendsCombinationString();
    return {};
}

void DoorSealScene::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    // The table is built once and outlives this scene, so its functions take the scene as an
    // argument. One that had captured this would point to a dead scene the next time. Its actions
    // are queued, so they happen in turn with the lines, while "bearLookRight" is carried out at
    // once.
    static const std::map<std::string, std::function<void(DoorSealScene&)>> actions{
        {"lookAtExitDoor", [](DoorSealScene&) { SceneCamera::SetCameraAnimState("AtTheExit", 2); }},
        {"rivizMoveToEnd", &DoorSealScene::RivizMovesToEnd},
        {"joxxiMoveToEnd", &DoorSealScene::JoxxiMovesToEnd},
        {"rodazuMoveToEnd", &DoorSealScene::RodazuMovesToEnd},
        {"minnosPlan", &DoorSealScene::ShowRivizPlan},
        {"bunSpinAxe", &DoorSealScene::SpinAxe},
        {"preRivizPlanMusic", &DoorSealScene::PrepareRivizPlan},
        {"fadeMusic", [](DoorSealScene&) { AudioManager::MuteMusic(5); }},
        {"preFinalAnim", &DoorSealScene::PrepareFinalAnim},
        {"finalAnim", &DoorSealScene::BeginHug},
        {"bearLookLeft", [](DoorSealScene& scene) { scene.LetBearLook(scene.bearLookLeftPos); }},
        {"bearLookDown", [](DoorSealScene& scene) { scene.LetBearLook(scene.bearLookDownPos); }},
        {"bearLookCaravaner", [](DoorSealScene& scene) { scene.LetBearLook(scene.caravaner ? scene.caravaner->object : nullptr); }},
    };
    if (anAction == "bearLookRight") {
        LetBearLook(bearLookRightPos);
    } else if (anAction == "closeExitDoor") {
        // The trigger is queued before the pause, so the door closes while the dialog waits. The
        // pause is as long as the first two waits of CloseExitDoor() together.
        DialogManager::AddActionTrigger({this, [this] { CloseExitDoor(); }});
        // Nobody calls it shut before it is.
        DialogManager::AddPause(waitToCloseExitDoor + ExitDoorCloseSeconds);
    } else if (anAction == "pullOutSadMachine") {
        // A repeated action adds no second pause either. The machine comes out one second after
        // the walk, which leaves 2 of the 3 extra seconds to see it.
        if (!std::exchange(playerWalkUpOnce, false)) return;
        DialogManager::AddActionTrigger({this, [this] { PullOutSadMachine(); }});
        DialogManager::AddPause(playerWalkUpTime + 3);
    } else if (const auto found = actions.find(anAction); found != actions.end()) {
        DialogManager::AddActionTrigger({this, [this, action = found->second] { action(*this); }});
    }
}

void DoorSealScene::LetBearLook(Ref<Object> target) {
    // The talk can still ask for a look after CloseExitDoor() has destroyed the bear.
    if (campfireBear) campfireBear->SetLookTarget(target);
}

Routine DoorSealScene::CloseExitDoor() {
    // The talk resumes when the door is shut, and the rest runs beside it. Counted from the start
    // of the closing, the door is shut after 1.4 seconds and removed after 3, when the camera
    // moves up. The music follows at 5.
    co_await Seconds(waitToCloseExitDoor);
    if (exitDoorAnimator) exitDoorAnimator->CrossFade("Close");
    // Those who stay talk about it, and one of them stands by the great door.
    SceneCamera::SetCameraAnimState("Idle", 1.5f);
    co_await Seconds(ExitDoorCloseSeconds);
    // It is shut, and hides who has held it. All lines are the reader's texts, so he has to exist until the end.
    libraryReader->SetPosition({999, -999, 0});
    if (caravaner) caravaner->object->Destroy();
    if (campfireBear) campfireBear->object->Destroy();
    // Without a door to remove, the camera doesn't move up and the normal music isn't started
    // here.
    if (!exitDoorAnimator) co_return;
    co_await Seconds(1.6f);
    exitDoorAnimator->object->Destroy();
    SceneCamera::SetCameraAnimState("CameraUp", 5);
    co_await Seconds(2);
    // If the player reads fast, Riviz's plan has begun by now. It has its own music.
    if (normalMusic && !hasPlanBegun) normalMusic->Play();
}

void DoorSealScene::RivizMovesToEnd() {
    // A friend who isn't there is passed over, here and in the two methods below, so the dialog
    // can name the move all the same.
    if (!exploreFriend) return;
    exploreFriend->GetNpcAnimator()->speed = 1;
    exploreFriend->SetAnimState("Running");
    if (rivizEndPath) exploreFriend->NavigatePath(rivizEndPath);
}

void DoorSealScene::JoxxiMovesToEnd() {
    if (!studentFox) return;
    // From here on her animations alone decide how she looks.
    if (const Ref<SwapSprites> moods = studentFox->object->GetBelow<SwapSprites>()) moods->Destroy();
    studentFox->GetNpcAnimator()->speed = 1;
    studentFox->SetAnimState("FollowWalk");
    if (joxxiEndPath) studentFox->NavigatePath(joxxiEndPath);
}

void DoorSealScene::RodazuMovesToEnd() {
    if (!tutorialBun) return;
    tutorialBun->GetNpcAnimator()->speed = 1;
    tutorialBun->SetAnimState("Moving");
    tutorialBun->SetSpeed(2);
    // The axe has no arms for the hug, and would stand before those who have.
    if (tutorialBun->axe) tutorialBun->axe->SetFollowBun(false);
    if (rodazuEndPath) tutorialBun->NavigatePath(rodazuEndPath);
}

void DoorSealScene::PrepareRivizPlan() {
    // Set as soon as the music fades, not when the plan's own begins. Otherwise CloseExitDoor()
    // could start the normal music in between.
    hasPlanBegun = true;
    AudioManager::FadeOutMusic(0.1f);
}

void DoorSealScene::ShowRivizPlan() {
    // Set here too, in case the dialog goes to the plan without the preparing action.
    hasPlanBegun = true;
    if (exploreFriend) exploreFriend->SpawnNoticeEffect();
    if (rivizPlanMusic) rivizPlanMusic->Play();
}

void DoorSealScene::SpinAxe() {
    if (tutorialBun) tutorialBun->SetAnimState("AxeFlair");
}

Routine DoorSealScene::PullOutSadMachine() {
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    hero->SetForceMovement({0, 0.35f, 0});
    co_await Seconds(playerWalkUpTime);
    hero->ClearForceMovement();
    hero->FaceDirection(Direction::Down);
    co_await Seconds(1);
    hero->PullOutSadMachine(sadMachineNpc);
    // From now on he turns to whoever speaks. It can't begin earlier, as the poses in
    // PlayerLooksAt() show him holding the machine. He already looks at it, so it is noted as the
    // last subject, and a first line of its own changes nothing.
    shouldPlayerLook = true;
    lastPlayerLookSubject = sadMachineNpc;
}

void DoorSealScene::OnSelfTalk(const std::string&) {
    // The look is queued like the lines, so he doesn't turn to a speaker ahead of the dialog.
    DialogManager::AddActionTrigger({this, [this] { PlayerLooksAt(npc); }});
}

void DoorSealScene::OnOtherSubjectTalk(Ref<PersistentDialog> subject, const std::string&) {
    DialogManager::AddActionTrigger({this, [this, subject] { PlayerLooksAt(subject); }});
}

void DoorSealScene::PlayerLooksAt(Ref<PersistentDialog> speaker) {
    // Several lines in a row by the same speaker don't set the pose again.
    if (!shouldPlayerLook || !speaker || speaker == lastPlayerLookSubject) return;
    lastPlayerLookSubject = speaker;
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    if (speaker.As<SadMachine>()) return hero->SetPlayerAnimState("HoldSadMachineLookDown");
    // Only the side counts, as the height is given as 0. A speaker at x 3 and the player at 5 give
    // -2, so he looks to the left.
    hero->SetAnimDirection(speaker->Position().x - hero->Position().x, 0);
    hero->SetPlayerAnimState("HoldSadMachineLook");
}

void DoorSealScene::PrepareFinalAnim() {
    // Switched off first, as a look that is still queued would otherwise replace the final pose.
    shouldPlayerLook = false;
    const bool isEverybodyHere = befriendedRiviz && befriendedJoxxi && befriendedRodazu;
    ScenePlayer::playerControl->SetPlayerAnimState(isEverybodyHere ? "HoldSadMachineEnd2" : "HoldSadMachineEnd1");
    if (!sadMachineNpc) return;
    sadMachineNpc->SetExpression("idle");
    sadMachineNpc->SetLookTarget(lookDownTarget);
}

// The hug

void DoorSealScene::BeginHug() {
    if (!std::exchange(doFinalAnimOnce, false)) return;
    // Repeated here for a dialog that comes to the hug without "preFinalAnim". The target has to
    // be set before Hug() lets the friends move, as Glide() reads it without a check.
    shouldPlayerLook = false;
    GameController::ShowUi(false, this);
    endAnimTarget = GetPlayer();
    Hug();
}

Routine DoorSealScene::Hug() {
    co_await Seconds(1);
    for (const Ref<Companion>& each : {Ref<Companion>(exploreFriend), Ref<Companion>(studentFox), Ref<Companion>(tutorialBun)}) {
        if (!each) continue;
        // If the player reads fast, they are still on their way.
        each->StopWaypointing();
        each->StopMoving();
        // All of them glide to the player's own position. As triggers, their bodies don't push him
        // or each other away.
        if (const Ref<Collider> body = each->GetCollider()) body->isTrigger = true;
        each->SetAnimState(each == Ref<Companion>(tutorialBun) ? "Moving" : "EndHugInit");
    }
    co_await Seconds(1 / 6.0f);
    // Only a friend who exists gets to move. Frame() and Glide() rely on this and don't check the
    // references again.
    exploreFriendMove = static_cast<bool>(exploreFriend);
    studentFoxMove = static_cast<bool>(studentFox);
    tutorialBunMove = static_cast<bool>(tutorialBun);
    // The credits come about 5 seconds after the friends begin to glide, however long the music's
    // intro is: with an intro of 2, the music starts after 3 and plays 2 before them. The intro
    // must not be longer than 5.
    co_await Seconds(5 - creditsMusicIntroTime);
    // The music may have been muted by "fadeMusic". It is stopped before the sound is turned up
    // again, so that the old piece isn't heard once more.
    AudioManager::StopMusic();
    co_await EndOfFrame();
    AudioManager::UnmuteMusic(0.01f);
    co_await Seconds(0.02f);
    AudioManager::PlayRiff(creditsMusic, 1);
    co_await Seconds(creditsMusicIntroTime);
    EndGame();
}

void DoorSealScene::Frame() {
    Base::Frame();
    if (tutorialBunMove) tutorialBun->SetMovementAnimValues({1, 0});
    // The last number is added to the friend's drawing order on arrival. As they all end on the
    // same spot, different numbers keep their pictures in a fixed order.
    Glide(exploreFriend, exploreFriendMove, exploreFriendRefVelocity, 10);
    Glide(studentFox, studentFoxMove, studentFoxRefVelocity, 20);
    Glide(tutorialBun, tutorialBunMove, tutorialBunRefVelocity, 30);
}

void DoorSealScene::Glide(Ref<Companion> who, bool& moves, Vector3& velocity, float order) {
    if (!moves) return;
    const Vector3 target = endAnimTarget->Position();
    // The velocity is the friend's own field, passed by reference, as the smoothing carries it
    // from one frame to the next.
    who->SetPosition(Smooth(who->Position(), target, velocity, 0.2f, 100, Clock::FrameTime()));
    // At 0.5 from the player the friend glides on, at 0.15 he is put right on him. Clearing moves,
    // which is the caller's flag, makes this arrival happen once.
    if (Distance(who->Position(), target) >= 0.2f) return;

    moves = false;
    who->SetPosition(target);
    who->SetAnimState("EndHugFinish");
    if (const Ref<SpriteRendererModifyer> picture = who->GetMainSpriteModifyer()) picture->orderModifyer += order;
    if (const Ref<Object> shadow = who->object->Child("Shadow")) shadow->SetActive(false);
    // The first friend to arrive sets off the player's part of the hug, and the others find it
    // begun.
    if (!std::exchange(playerEndAnimTriggered, true)) ScenePlayer::playerControl->SetPlayerAnimState("EndHugFinish");
}

void DoorSealScene::EndGame() {
    const std::string ending = GetFriendsCombinationString();
    // Must match the order of names in GetFriendsCombinationString(). With all three friends the
    // postgame opens, otherwise the crow's scene becomes the save's current one.
    const bool isEverybodyHere = ending == "RodazuJoxxiRiviz";
    Story::regainPartners = true;
    if (isEverybodyHere) {
        Story::postGame = true;
        Story::postgamePortal = PostgamePortal::Waits;
    }
    SaveManager::SetCurrentScene(isEverybodyHere ? "PostgameScene" : "EndCrowCutscene");
    // Before the credits: whoever turns the game off in the middle of them has seen it all the same.
    SaveManager::SetIntergameInt("Ending." + ending, 1);
    // The ending is recorded above before the achievements are checked, so that this one is
    // already among the recorded endings.
    AchievementController::UnlockAchievement(AchievementController::AnyEnding);
    AchievementController::CheckEndingAchievement();
    ScreenEffects::FadeOutScreen(99);
    if (creditsController) creditsController->StartCredits();
}

REGISTER_COMPONENT(DoorSealScene,
                   FIELDS(postAnimDialog, libraryReader, caravaner, campfireBear, doorSealAnimator, exitDoorAnimator, lookRightTarget, partnerStartPath,
                          rivizStartPoint, joxxiStartPoint, rodazuStartPoint, sadMachineNpc, yuNpc, exploreFriend, studentFox, tutorialBun, rivizEndPath,
                          joxxiEndPath, rodazuEndPath, playerWalkTime, doorCloseStartTime, doorCloseDuration, waitToCloseExitDoor, playerWalkUpTime,
                          rumbleSource, doorSealSnapshot, doorSealSnapshotTime, doorCloseSound, bearLookLeftPos, bearLookRightPos, bearLookDownPos,
                          lookDownTarget, normalMusic, rivizPlanMusic, creditsController, creditsMusic, creditsMusicIntroTime))
