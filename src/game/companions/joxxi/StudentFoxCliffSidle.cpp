/*
 * Takes her along the ledge and back in phases, each marked by a flag that PhysicsStep reads.
 * First forces and the player's pushes move her, then ReachEnd lets her glide until
 * OnEndSidleLand. TellOfBook puts up a wall, and OnBookHit, which the book calls, takes it away.
 * The dialog action persistScene then calls InitPushBack, which makes her pushable again until
 * PlayerPushBackArea ends it. The contact callbacks and the push lines serve both ways, with
 * prefixes and counters that InitPushBack exchanges.
 */
#include "game/companions/joxxi/StudentFoxCliffSidle.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "engine/physics/CircleCollider.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/PlayerAreaCheck.h"

void StudentFoxCliffSidle::FirstFrame() {
    Base::FirstFrame();
    if (noPushAreaCheck) noPushAreaCheck->OnPlayerEnter({this, &Self::PlayerEnterNoPush});
    if (pushBackAreaCheck) pushBackAreaCheck->OnPlayerEnter({this, &Self::PlayerPushBackArea});
}

// ---- Along the ledge. ----

void StudentFoxCliffSidle::PhysicsStep() {
    // Not Base::PhysicsStep(), which walks: here she is moved by forces alone.
    StudentFox::Frame();
    if (applySidleMotion) {
        Sidle();
    } else if (endSidleInAir) {
        // Her body is kinematic by now and no longer answers to forces, so her position is moved
        // directly.
        SetPosition(Position() + Vector3(endSidleSpeed * Clock::FrameTime(), 0, 0));
    } else if (canPushBack && isBeingPushed && lastPushDialogXPosition - Position().x > pushDialogDistance) {
        // On the way back x falls, so the distance is taken the other way round than in Sidle.
        // Only here does a push count as pushing her back, after a real stretch of way and not at
        // the first touch.
        havePushedBack = true;
        canInteract = false;
        SayNextPushDialog();
    }
}

void StudentFoxCliffSidle::Sidle() {
    // She dares to only while somebody is near.
    if (IsNoticedPlayer()) GetRigidbody()->AddForce({sidleSpeed, 0});
    GetNpcAnimator()->SetBool("pushed", isBeingPushed);
    if (isBeingPushed && Position().x - lastPushDialogXPosition > pushDialogDistance) SayNextPushDialog();
    if (!endSidle && endSidleTriggerArea && endSidleTriggerArea->Bounds().Contains(Position())) ReachEnd();
}

void StudentFoxCliffSidle::ReachEnd() {
    // With this off, Sidle isn't called again, so the end is reached once.
    applySidleMotion = false;
    endSidleInAir = true;
    firstTalk = false;
    MakeStudentFoxStatic();
    GetNpcAnimator()->SetTrigger("endSidle");
    ForceSayDialogAsynch("cliffSidlePushEnd.1");
    // Remembered now because he may let go while she is in the air. If he pushed, he is held at
    // once and hears of the book when she lands. If not, she waits until he enters the area of
    // noPushAreaCheck.
    pushedToEnd = isBeingPushed;
    if (pushedToEnd) ScenePlayer::EnablePlayerControl(false, this);
    else waitAfterNoPush = true;
}

void StudentFoxCliffSidle::MakeStudentFoxStatic() {
    // Kinematic, so that neither the player nor leftover forces can move her until InitPushBack.
    GetRigidbody()->kind = Body::Kind::Kinematic;
    myBody->drag = 0.25f;
    myBody->velocity = {};
    myBody->canTurn = false;
}

// ---- Pushes. ----

void StudentFoxCliffSidle::ContactBegin(Ref<Collider> other) {
    Base::ContactBegin(other);
    if (!other->object->HasTag("Player") || !(applySidleMotion || canPushBack)) return;
    isBeingPushed = true;
    // A new touch within two seconds cancels the remark about the missing push.
    stopPushing.Stop();
    // Short breaks in the contact don't make her speak. After the first push, a touch brings a
    // line only if SayMissingPush has spoken since; otherwise the lines come by distance.
    if (!firstPush && !saidStopPushDialog) return;
    if (std::exchange(firstPush, false)) {
        firstTalk = false;
        // The first push breaks off whatever she was saying, so that the push line doesn't have to
        // compete with it.
        CancelMyDialogs();
        canInteract = false;
    }
    saidStopPushDialog = false;
    SayNextPushDialog();
    SceneCamera::ShakeScreen(1, 0.007f);
}

void StudentFoxCliffSidle::ContactEnd(Ref<Collider> other) {
    Base::ContactEnd(other);
    if (!other->object->HasTag("Player") || !isBeingPushed) return;
    isBeingPushed = false;
    saidStopPushDialog = false;
    // He counts as having stopped only after two seconds without a touch, since a push easily
    // loses contact for a moment.
    After(stopPushing, 2, [this] { SayMissingPush(); });
}

void StudentFoxCliffSidle::SayNextPushDialog() {
    const std::string line = pushDialogPrefix + std::to_string(pushedDialogIndex);
    // A line may exist as a single key or as a sequence. When neither does, the lines have run
    // out, and the counter and the measured place stay as they are.
    if (!DialogManager::DialogKeyExists(GetFullCharacterDialogKey(line)) && !CharacterDialogSequenceExists(line)) return;
    ForceSayDialogAsynch(line);
    ++pushedDialogIndex;
    lastPushDialogXPosition = Position().x;
}

void StudentFoxCliffSidle::SayMissingPush() {
    // Whoever only walks up to her afterwards hasn't begun to push her back.
    if (canPushBack && !havePushedBack) return;
    const std::string point = pushStopDialogPrefix + std::to_string(stopPushingDialogIndex);
    // Between the landing and the way back there is nothing to push for, so she doesn't miss it.
    if ((endSidle && !canPushBack) || isBeingPushed || !CharacterDialogSequenceExists(point)) return;
    SayDialogAsynchSequence(point);
    saidStopPushDialog = true;
    ++stopPushingDialogIndex;
}

// ---- On firm ground. ----

void StudentFoxCliffSidle::OnEndSidleLand() {
    endSidleInAir = false;
    endSidle = true;
    GetRigidbody()->drag = 1.25f;
    myBody->velocity = {};
    // If he let go before the end, PlayerEnterNoPush tells him instead.
    if (pushedToEnd) TellOfBook();
    PauseController::SetCherub("Joxxi");
}

void StudentFoxCliffSidle::PlayerEnterNoPush() {
    // The flag is used up at the first entry, so walking in and out doesn't repeat the talk.
    if (std::exchange(waitAfterNoPush, false)) TellOfBook();
}

void StudentFoxCliffSidle::TellOfBook() {
    // She is polite only to those who never pushed, not to those who let go just before the end.
    SayAndHoldPlayer(firstPush ? "endCliffSidleNoPush1" : "endCliffSidle1");
    canInteract = true;
    // The wall stands until OnBookHit destroys it.
    getBookWall->SetActive(true);
}

void StudentFoxCliffSidle::SayAndHoldPlayer(const std::string& point) {
    ScenePlayer::EnablePlayerControl(false, this);
    SetCurrentDialogKey(point);
    SayDialogSequence(GetFullCharacterDialogKey(point));
    // Control comes back in this trigger and not at the end of the method, which returns while she
    // is still talking.
    DialogManager::AddActionTrigger({this, [this] {
                                         ScenePlayer::EnablePlayerControl(true, this);
                                         SceneCamera::SetCameraTargetToPlayer();
                                         SetLookTarget(GetPlayer());
                                     }});
}

void StudentFoxCliffSidle::OnBookHit() {
    SceneCamera::SetCameraTargetToPlayer();
    GetNpcAnimator()->SetTrigger("continue");
    SayAndHoldPlayer("hitCliffBook");
    noSlashCollider->radius = 10;
    if (getBookWall) getBookWall->Destroy();
    lastPushDialogXPosition = Position().x;
}

// ---- The way back. ----

void StudentFoxCliffSidle::InitPushBack() {
    canPushBack = true;
    // Dynamic again, or she wouldn't give way to his pushes. The high drag stops her soon after he
    // lets go.
    GetRigidbody()->kind = Body::Kind::Dynamic;
    myBody->drag = 15;
    myBody->velocity = {};
    myBody->canTurn = false;
    myBody->keepsY = true;
    pushDialogPrefix = "cliffSidlePushBack1.";
    pushStopDialogPrefix = "cliffSidleStopPushingBack";
    // The new prefixes have their own numbering, so both counters start over: the first line is
    // "cliffSidlePushBack1.1".
    pushedDialogIndex = stopPushingDialogIndex = 1;
    // Set ahead of her, so that 1.5 units count as done already. With a pushDialogDistance of 4,
    // the next line is due after 2.5, unless a line said on contact has measured anew.
    lastPushDialogXPosition = Position().x + 1.5f;
}

void StudentFoxCliffSidle::PlayerPushBackArea() {
    // He may have gone round her and come back alone.
    if (!canPushBack || !havePushedBack || Distance(Position(), GetPlayer()->Position()) > 3) return;
    // Cleared before the talk, so that entering the area again brings neither the talk nor the
    // achievement a second time. ContactBegin ignores his pushes from here on too.
    canPushBack = false;
    canInteract = true;
    SetCurrentDialogKey("cliffSidlePushBackEnd1");
    SayDialog("cliffSidlePushBackEnd1");
    AchievementController::UnlockAchievement(AchievementController::PushJoxxiBackAcrossCliff);
}

// ---- Talking. ----

void StudentFoxCliffSidle::OnNoticePlayer() {
    Base::OnNoticePlayer();
    if (firstTalk) PerformNextDialog();
}

void StudentFoxCliffSidle::OnLoosePlayer() {
    Base::OnLoosePlayer();
    // As long as he hasn't pushed her, she starts over with her opening when she notices him
    // again.
    if (firstPush) firstTalk = true;
}

NextPoint StudentFoxCliffSidle::GetNextPoint(const std::string& point) {
    // Tested before the point itself, so the opening comes first whatever was said last.
    if (firstTalk) return {"cliffSidle1", [this] { firstTalk = false; }};
    if (point == "WaitToEndSidle") return {firstPush ? "endCliffSidleNoPush1" : "endCliffSidle1"};
    if (point == "hitCliffBook") return AskName("hitCliffBook.nameQuestion", "cliffNameResult");
    if (point == "endCliffSidle1" || point == "endCliffSidleNoPush1") return {"preHitBook1"};
    // The empty point ends the talk here. It goes on from hitCliffBook once he has struck the
    // book.
    if (point == "preHitBook1") return {};
    if (point == "cliffSidlePushBackEnd1") return {"cliffSidlePushBackEnd2"};
    if (point == "cliffSidlePushBackEnd2") return {"cliffSidlePushBackEnd3"};
    // After this she can't be spoken to until PlayerPushBackArea allows it again. If she has been
    // pushed back already, the talk falls through to a random noise.
    if (point == "cliffNameResult" && !havePushedBack) return {"postCliffExtraTalk1", [this] { canInteract = false; }};
    return {GetRandomDistressNoiseKey()};
}

void StudentFoxCliffSidle::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction == "noticeBook") {
        SpawnNoticeEffect();
        SceneCamera::SetCameraTarget(book);
        if (ScenePlayer::playerControl) ScenePlayer::playerControl->FaceDirection(Direction::Down);
        SetLookTarget(lookRightTarget);
    } else if (anAction == "cameraToPlayer") {
        SceneCamera::SetCameraTargetToPlayer();
    } else if (anAction == "playerFaceUp") {
        if (ScenePlayer::playerControl) ScenePlayer::playerControl->FaceDirection(Direction::Up);
    } else if (anAction == "persistScene") {
        Story::joxxiCliffBookScene = true;
        SetKnowsPlayerName();
        // Whoever has beaten the librarian before this finds her in the library all the same.
        Story::joxxiMachine = JoxxiMachine::Unknown;
        Story::joxxiMachineTime = SaveManager::GetCurrentTimePeriod();
        // The way back opens only now, after the story values are set, and no longer depends on
        // how the talk goes on.
        InitPushBack();
    }
}

REGISTER_COMPONENT(StudentFoxCliffSidle,
                   FIELDS(sidleSpeed, endSidleTriggerArea, endSidleSpeed, pushDialogDistance, noPushAreaCheck, book, lookRightTarget, noSlashCollider,
                          getBookWall, pushBackAreaCheck),
                   OPERATIONS(OnEndSidleLand))
