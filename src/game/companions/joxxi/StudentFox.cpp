/*
 * Works out her gait and mood anew from how far she has come since the last frame. Frame lets her
 * dodge or follow, then UpdateFollowAnimation measures the speed from lastPos and hands it to
 * ShowGait for the body and to ShowMood for the face. A dodge holds followState at Dodge until
 * StopDodgeRoll sets it to Init, and then the next frame chooses a gait afresh. Jumping, riding
 * and talking come in through overridden callbacks, registered operations and the dialog actions
 * of PerformCustomAction. SetPartner and OnAgencyChange switch updateNpcMovement off while she
 * follows.
 */
#include "game/companions/joxxi/StudentFox.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/GameTools.h"
#include "game/core/tools/RandomTools.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/looks/SwapSprites.h"

void StudentFox::FirstFrame() {
    Base::FirstFrame();
    lastPos = Position();
    // Kept as the place of rest from which MoveToSpriteLocation measures how far an animation has
    // carried the picture.
    if (GetMainSpriteRenderer()) spritePlace = GetMainSpriteRenderer()->object->LocalPosition();
    // A partner from the start goes through SetPartner too, since the follow state, the notice
    // effect and forgetRange are set there.
    if (isPartner) SetPartner(true);
    isPostgame = Story::postGame;
    isMayor = Story::joxxiMachine > JoxxiMachine::JoxxiJoined;
}

void StudentFox::Frame() {
    Base::Frame();
    if (CanDoPartnerLogic()) DodgeEnemies();
    // Asked a second time because DodgeEnemies comes between: a dodge that begins now can keep her
    // from following in the same frame.
    if (CanDoPartnerLogic()) {
        if (!IsFollowing()) FollowTarget();
        UpdateFollowAnimation();
    }
    // Each frame covers a part of the way that is left: at speed 2, a frame of 0.1 seconds takes
    // her a fifth of it. The clamp keeps a frame of more than half a second from carrying her past
    // him.
    if (diveTowardPlayer && GetPlayer()) SetPosition(Position() + (GetPlayer()->Position() - Position()) * Clamp01(Clock::FrameTime() * diveAtPlayerSpeed));
}

// ---- Following. ----

void StudentFox::UpdateFollowAnimation() {
    // Without time there is no speed to divide out. lastPos stays as it is, so the next frame that
    // has time measures from there.
    if (Clock::FrameTime() <= 0 || !GetNpcAnimator()) return;
    const float speed = Distance(lastPos, Position()) / Clock::FrameTime();
    const bool areEnemiesNearby = GameTools::AreEnemiesNearby(Position(), enemyNoticeDistance);
    ShowGait(speed);
    ShowMood(speed, areEnemiesNearby);

    const bool isPlayerBefore = GetPlayer() && GetDirectionFromVector(GetPlayer()->Position() - Position()) == Direction::Down;
    // This must come after ShowGait, which clears followFacing when the gait changes. The flag
    // then lets her turn to him once for each stop instead of starting StandLook again in every
    // frame.
    if (!followFacing && !areEnemiesNearby && followState == FollowState::Idle && isPlayerBefore) {
        GetNpcAnimator()->CrossFade("StandLook");
        SetExpression(currentFollowExpression.empty() ? "idle" : currentFollowExpression);
        followFacing = true;
    }
    lastPos = Position();
    wasEnemiesNearby = areEnemiesNearby;
}

void StudentFox::ShowGait(float speed) {
    // Two thresholds keep her from flickering between walk and run. With 5 and 4, a speed of 4.5
    // goes on as a run if she was running, and as a walk if she wasn't.
    const bool isRunning = speed > (wasRunning ? runStopThreshold : runStartThreshold);
    if (speed <= 0.01f) SetFollowState(FollowState::Idle, "FollowIdle");
    else if (isRunning) SetFollowState(FollowState::Run, "FollowRun");
    else SetFollowState(FollowState::Walk, "FollowWalk");
    // The steps keep time with the ground she covers, but at no less than 0.3, so that a very slow
    // walk still moves her legs. Standing plays at normal speed.
    GetNpcAnimator()->speed = followState == FollowState::Idle ? 1 : std::max(speed * animSpeedFactor, 0.3f);
    wasRunning = isRunning;
}

void StudentFox::SetFollowState(FollowState state, const char* animation) {
    // A gait that goes on isn't started again, and no gait may break into a dodge. StopDodgeRoll
    // or SetPartner has to lift the Dodge state first.
    if (followState == state || followState == FollowState::Dodge) return;
    followState = state;
    followFacing = false;
    GetNpcAnimator()->CrossFade(animation);
}

void StudentFox::StopDodgeRoll() {
    Base::StopDodgeRoll();
    // Init is none of the gaits, so the next ShowGait sees a change and starts an animation even
    // if she does the same as before the dodge.
    followState = FollowState::Init;
}

// lastPos is shifted by the warp instead of being set to the new place, so the step she was making
// still counts: from 9.9 with a warp from 10 to 50 it becomes 49.9, and the distance remains 0.1.
void StudentFox::OnFollowerPostWarp(const Vector3& oldPosition) {
    Base::OnFollowerPostWarp(oldPosition);
    // The warp has moved her, so this doesn't count as running.
    lastPos += Position() - oldPosition;
}

void StudentFox::NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) {
    // Following leaves this off, and a path needs it on.
    updateNpcMovement = true;
    Base::NavigatePath(aPath, walkThenRun);
}

void StudentFox::SetPartner(bool enable) {
    Base::SetPartner(enable);
    updateNpcMovement = !enable;
    if (enable) {
        followState = FollowState::Init;
        useNoticeEffect = false;
        // A player who runs ahead doesn't interrupt her.
        forgetRange = Infinity;
    } else if (GetNpcAnimator()) {
        // ShowGait may have left the animator fast or slow, and it no longer runs for her to put
        // that right.
        GetNpcAnimator()->speed = 1;
        GetNpcAnimator()->CrossFade("StandLook");
    }
}

void StudentFox::OnAgencyChange() {
    // With agency she is moved by following, without it by her own movement. The animator gets its
    // normal speed back, as after SetPartner(false).
    updateNpcMovement = !isAgencyEnabled;
    if (!isAgencyEnabled && GetNpcAnimator()) GetNpcAnimator()->speed = 1;
}

// ---- Moods. ----

void StudentFox::ShowMood(float speed, bool areEnemiesNearby) {
    // The same two-step rule as for the gait: panic starts above 8 and holds until she is down to
    // 4.
    const bool isPanicRunning = speed > (wasPanicRunning ? runStopThreshold : panicRunThreshold);
    if (isPanicRunning || areEnemiesNearby) {
        SetFollowSpriteState("_Panic");
        isPanicking = true;
        if (areEnemiesNearby && !wasEnemiesNearby) SpawnNoticeEffect();
    } else if (wasEnemiesNearby) {
        // This has to be cleared before SetWorryMode, which does nothing during a panic. The
        // branch is taken in the one frame in which the enemies have just gone, so the ten seconds
        // of worry begin once.
        isPanicking = false;
        SetWorryMode(10);
    } else if (!isWorrying) {
        // While worry lasts this is left out, or it would wipe the worried look in the next frame.
        SetFollowSpriteState("");
        isPanicking = false;
    }
    wasPanicRunning = isPanicRunning;
}

void StudentFox::SetFollowSpriteState(const std::string& aState) {
    if (!followSpriteSwap) followSpriteSwap = object->GetBelow<SwapSprites>();
    // ShowMood calls this in every frame, so an unchanged state must return here, or she would
    // blink without end.
    if (!followSpriteSwap || currentFollowSpriteState == aState) return;
    currentFollowSpriteState = aState;
    followSpriteSwap->SetPallete("_EyesClosed");
    Begin(isBlinking, 0.2f, [this] {
        // The state is read when the blink ends, not when it began, so a mood that has changed in
        // between is the one that shows.
        if (currentFollowSpriteState.empty()) followSpriteSwap->SetNoPallete();
        else followSpriteSwap->SetPallete(currentFollowSpriteState);
    });
}

void StudentFox::SetWorryMode(float duration) {
    // Panic outranks worry, also when a dialog action asks for it.
    if (isPanicking) return;
    SetFollowSpriteState("_Worry");
    currentFollowExpression = "worry";
    Begin(isWorrying, duration, [this] { ClearWorryMode(); });
}

void StudentFox::ClearWorryMode() {
    currentFollowExpression.clear();
    // If a panic has begun while she was worried, its look stays, and only the expression is
    // forgotten.
    if (!isPanicking) SetFollowSpriteState("");
}

void StudentFox::ClearPanicAndWorry() {
    // Comes first because ClearWorryMode leaves the picture alone during a panic.
    isPanicking = false;
    isWorrying.End();
    ClearWorryMode();
}

// ---- Dodging. ----

void StudentFox::OnDodge() {
    followState = FollowState::Dodge;
    // With an empty list this is null, and LateFrame then leaves the picture to the animation.
    currentDodgeSprite = dodgeSprites.empty() ? nullptr : RandomTools::RandomEntry(dodgeSprites);
    GetNpcAnimator()->CrossFade("Dodge");
    // A dodge doesn't cut off a talk that she is already in.
    if (!dodgeDialogKeys.empty() && !IsMyDialogRunning()) ForceSayDialogAsynch(RandomTools::RandomEntry(dodgeDialogKeys), 0.9f);
}

void StudentFox::LateFrame() {
    // Set again in every frame of the dodge, so that the chosen sprite holds against the
    // animation.
    if (isDodging && currentDodgeSprite) GetMainSpriteRenderer()->sprite = currentDodgeSprite;
}

// ---- Jumping. ----

bool StudentFox::ShouldJumpAfterPlayer() {
    // The story is asked at each jump until SetCanJumpWithPlayer has fixed the answer. The manual
    // switch is a separate condition and can forbid the jump in either case.
    if (checkJumpWithPlayer) canJumpWithPlayer = Story::joxxiMachine > JoxxiMachine::JoxxiJoined;
    return canJumpWithPlayer && manualCanJumpWithPlayer;
}

void StudentFox::SetCanJumpWithPlayer(bool enable) {
    canJumpWithPlayer = enable;
    checkJumpWithPlayer = false;
}

void StudentFox::JumpDown(bool quickLand) {
    // The animator keeps this value between jumps, so both kinds of jump have to set it.
    // JumpDownLong therefore calls the base class directly: going through this method would set it
    // back to false.
    GetNpcAnimator()->SetBool("landLong", false);
    Base::JumpDown(quickLand);
}

void StudentFox::JumpDownLong() {
    GetNpcAnimator()->SetBool("landLong", true);
    Base::JumpDown(false);
}

void StudentFox::OnPlayerJumpDown(bool quickLand) {
    SpawnNoticeEffect();
    GetNpcAnimator()->CrossFade("StandLook");
    SetExpression("whiteEye");
    if (!quickLand) SayPlayerJumpDownDialog();
}

void StudentFox::SayPlayerJumpDownDialog() {
    const int said = SaveManager::GetInt("StudentFoxPlayerJumpDialogIndex");
    // The saved count names the line, one higher: a count of 0 gives playerJumpDownResponse1. Once
    // the count is above maxJumpDialogKey she stays silent, also after loading. The landing lines
    // work alike with their own count.
    if (said > maxJumpDialogKey) return;
    SaveManager::SetInt("StudentFoxPlayerJumpDialogIndex", said + 1);
    // Joxxi stays above while the camera goes down with the player: her bubble may leave the view.
    const Ref<TextBubble> bubble = ForceSayDialogAsynch("playerJumpDownResponse" + std::to_string(said + 1), 2);
    if (bubble) bubble->SetKeepBubbleInCameraVertically(false);
}

void StudentFox::SayPlayerLandDialog() {
    const int said = SaveManager::GetInt("StudentFoxPlayerLandDialogIndex");
    if (said > maxLandDialogKey) return;
    SaveManager::SetInt("StudentFoxPlayerLandDialogIndex", said + 1);
    SayDialogAsynchSequence("playerJumpDownLandResponse" + std::to_string(said + 1), false);
}

// ---- Riding on the player. ----

void StudentFox::RidePlayer(bool enable) {
    if (enable) AttachToPlayer({-0.5f, 0.2f});
    else GetOffPlayer({-0.3f, 0}, {-1.5f, 0});
}

// Ends the pull that Frame gives her after DiveTowardsPlayer and puts her exactly on his place. He
// and his shadow stay hidden until the dialog action getOffPlayer shows them again.
void StudentFox::ReachPlayer() {
    ScenePlayer::playerControl->HidePlayer(true);
    ScenePlayer::playerControl->HidePlayerShadow(true);
    diveTowardPlayer = false;
    SetPosition(GetPlayer()->Position());
}

void StudentFox::MoveToSpriteLocation() {
    const Ref<Object> sprite = GetMainSpriteRenderer()->object;
    // If the animation has carried the picture 2 to the right of its rest, she moves 2 to the
    // right and the picture goes back by 2, so on the screen it stays where it is. The shadow is a
    // child of hers and is shifted back for the same reason.
    const Vector3 offset = sprite->LocalPosition() - spritePlace;
    SetPosition(Position() + offset);
    sprite->SetLocalPosition(spritePlace);
    if (const Ref<Object> shadow = object->Child("Shadow")) shadow->SetLocalPosition(shadow->LocalPosition() - offset);
}

// ---- Talking. ----

void StudentFox::InitializeVariables() { SetCharacterInt("ThrownBook", 0); }

std::string StudentFox::GetRandomDistressNoiseKey() const {
    return "distressNoises" + std::to_string(RandomTools::RandomIntInclusive(1, maxRandomDistressNoises));
}

void StudentFox::SayDialog(const std::string& shortDialogKey) {
    std::string key = shortDialogKey;
    const auto preferVariant = [&](const char* suffix) {
        // The first line, ".1", stands for the whole variant. The suffixes build on each other:
        // "x" may become "x_postgame" and then "x_postgame_mayor", but "x_mayor" if there is no
        // post-game variant. Without a variant the plain key is said.
        if (DialogManager::DialogKeyExists(GetFullCharacterDialogKey(key + suffix) + ".1")) key += suffix;
    };
    if (isPostgame) preferVariant("_postgame");
    if (isMayor) preferVariant("_mayor");
    if (key != shortDialogKey) SetCurrentDialogKey(key);
    Base::SayDialog(key);
}

void StudentFox::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    // Fear makes her move faster, but not talk faster.
    for (const char* part : {".anim", ".animstate"}) {
        if (GetNpcAnimator()) AddEffect(aDialogKeyIndex, part, [this] { GetNpcAnimator()->speed = 1; });
    }
    Base::ProcessDialogEffects(aDialogKeyIndex);
}

bool StudentFox::ShouldShowOption(const std::string& aDialogKey, int aOption) {
    // The mayor has to stay with her town until the world has been mended.
    const bool isInLighthouse = aDialogKey == "lighthouseKeeperInitial" || aDialogKey == "lighthouseKeeperIntro" || aDialogKey == "askStuffAgain";
    // At these three points option 1 waits for the post-game and the others are shown at once,
    // without asking the base class.
    if (isInLighthouse) return aOption != 1 || Story::postGame;
    return Base::ShouldShowOption(aDialogKey, aOption);
}

void StudentFox::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction == "getOffPlayer") {
        RidePlayer(false);
        ScenePlayer::playerControl->HidePlayer(false);
        ScenePlayer::playerControl->HidePlayerShadow(false);
        ScenePlayer::playerControl->FaceDirection(Direction::Left);
    } else if (anAction == "worryMode") {
        SetWorryMode(10);
    } else if (anAction == "becomePartner") {
        BecomePartner();
    }
}

void StudentFox::BecomePartner() {
    SetPartner(true);
    // She is placed under the same parent as the player, who must exist by now.
    object->SetParent(GetPlayer()->Parent());
    PartnerManager::EnablePartnerAgency(true);
}

REGISTER_COMPONENT(StudentFox,
                   FIELDS(runStartThreshold, runStopThreshold, panicRunThreshold, animSpeedFactor, enemyNoticeDistance, followSpriteSwap, dodgeSprites,
                          dodgeDialogKeys, canJumpWithPlayer, manualCanJumpWithPlayer, maxLandDialogKey, maxJumpDialogKey, diveAtPlayerSpeed,
                          maxRandomDistressNoises),
                   OPERATIONS(SetCanJumpWithPlayer, OverrideShouldJumpWithPlayer, JumpDownLong, SayPlayerLandDialog, DiveTowardsPlayer, ReachPlayer,
                              MoveToSpriteLocation))
