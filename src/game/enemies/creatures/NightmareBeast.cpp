/*
 * Lets a beast rise, hunt and strike, and tells the rest of the game of it through a session
 * value, the music and a hum. Noticing the player may hold him still; he is let go when the intro
 * is over, or after the wait that follows it. DetermineWalkDirection() then picks the way and
 * leads round obstacles. The session value is cleared when the beast loses the player, is disabled
 * or dies, and when the player is killed.
 */
#include "game/enemies/creatures/NightmareBeast.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/input/HapticsController.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/save/AnalyticsSystem.h"
#include "game/world/ways/Warp.h"

void NightmareBeast::FirstFrame() {
    resetPositionOnDisable = true;
    Base::FirstFrame();
    FaceDirection({0, -1});
    attackHitboxDuration = 0.1f;
    playAttackSoundOnParent = false;
    audioSource = Get<AudioSource>();
    // The music joins in when it begins to move.
    triggerEnemyTrackOnNotice = false;
    SceneEvents::playerKilledEvent.Add(this, &Self::DisableSessionValue);
    SceneEvents::areaChangeEvent.Add(this, &Self::FollowThroughWarp);
}

void NightmareBeast::Hum(bool enable) {
    if (!audioSource) return;
    if (enable) audioSource->Play();
    else audioSource->Stop();
}

// Waking

void NightmareBeast::OnNoticePlayer() {
    if (anim) anim->SetBool("fastIntro", fastIntro);
    // Must come before the test of stopPlayerOnIntro. With no wait after the intro, FinishIntro()
    // clears that flag; in the other order the player would be held after the call that frees him.
    if (skipIntro) FinishIntro();
    Base::OnNoticePlayer();
    // The beast has risen before, and hunts on where it had lost him.
    if (canMove) TellOfHunt(true);
    if (stopPlayerOnIntro) {
        HoldPlayer(true);
        AnalyticsSystem::LogCustomEvent("NIGHTMARE_BEAST_INTRO");
    }
    noticeEvent.Raise();
}

void NightmareBeast::HoldPlayer(bool enable) {
    ScenePlayer::EnablePlayerControl(!enable, this);
    PartnerManager::EnablePartnerAgency(!enable, this);
}

void NightmareBeast::FinishIntro() {
    Base::FinishIntro();
    if (timeAfterIntroBeforeMoving <= 0) {
        HoldPlayer(false);
        // A later notice has no intro that would free him.
        stopPlayerOnIntro = false;
    }
    Hum(true);
    HapticsController::PerformCustomHaptic(0.2f, fastIntro ? 2 : 3, 1);
}

void NightmareBeast::FinishWaitToMoveAfterIntro() {
    Base::FinishWaitToMoveAfterIntro();
    HoldPlayer(false);
    AudioManager::EnableEnemyTrack(true);
    TellOfHunt(true);
    // From now on the player knows the beast: it rises faster.
    stopPlayerOnIntro = false;
    fastIntro = true;
    introDuration = 1;
}

// Hunting

void NightmareBeast::PhysicsStep() {
    // Holding the player stops this step as well, so whatever lets him go must not depend on it.
    if (ScenePlayer::PlayerControlEnabled()) Base::PhysicsStep();
}

Vector3 NightmareBeast::DetermineWalkDirection() {
    Vector3 aim = target->Position();
    // From more than 1 below, the beast aims beside the player. If he is at (0, 0), a beast at
    // (-0.5, -3) makes for (0.75, 0) and one at (-2, -3) for (-0.75, 0).
    if (Position().y < aim.y - 1) aim += Position().x >= aim.x - 1 ? playerRightSideTarget : playerLeftSideTarget;
    const Vector3 way = CardinalDirection(Position(), aim);
    return IsHeldUp() ? GoRound(way, aim) : Clock::Time() < detourEnd ? detour : way;
}

bool NightmareBeast::IsHeldUp() {
    // After a blow it has stood still on purpose.
    const bool hasWalked = Clock::Time() - std::exchange(lastTurnTime, Clock::Time()) < 0.5f;
    // The distance has to stand first: if hasWalked did and were false, && would skip the exchange
    // and leave an old place for the next test. Each call overwrites time and place, so ask only
    // once for each choice of way.
    return Distance(Position(), std::exchange(lastTurn, Position())) < 0.05f && hasWalked;
}

Vector3 NightmareBeast::GoRound(const Vector3& way, const Vector3& aim) {
    const Vector3 side = way.x != 0 ? Vector3(0, aim.y < Position().y ? -1 : 1) : Vector3(aim.x < Position().x ? -1 : 1, 0);
    // That side may be barred as well.
    detour = Clock::Time() < detourEnd && side == detour ? side * -1 : side;
    detourEnd = Clock::Time() + DetourSeconds;
    return detour;
}

void NightmareBeast::PerformAttack() {
    Base::PerformAttack();
    Hum(false);
}

bool NightmareBeast::AttackHit() {
    SceneCamera::ShakeScreen(0.3f, 0.3f);
    AudioManager::PlaySound(attackSoundEffect);
    return Base::AttackHit();
}

void NightmareBeast::AttackEnd() {
    Base::AttackEnd();
    Hum(true);
}

void NightmareBeast::EnableFollowThroughWarps(bool enable) {
    // Without a change, forgetRange keeps the value it was given.
    if (followPlayerThroughWarps == enable) return;
    followPlayerThroughWarps = enable;
    // A warp can put the player far away, and the usual range would make the beast forget him
    // before it follows.
    forgetRange = enable ? 9999 : noticeRange + 10;
    if (!enable) followThroughWarpCoroutine.Stop();
}

void NightmareBeast::FollowThroughWarp() {
    if (!followPlayerThroughWarps) return;
    After(followThroughWarpCoroutine, 2.5f, [this] {
        // The target may have been lost during the wait, so it is tested only now.
        if (followPlayerThroughWarps && GameController::lastUsedWarp && target) SetPosition(GameController::lastUsedWarp->Position());
    });
}

// Death

void NightmareBeast::TellOfHunt(bool isHunting) {
    if (!setSessionValueOnInit.empty()) GameSystem::SetSessionFloat(setSessionValueOnInit, isHunting);
}

void NightmareBeast::OnLoosePlayer() {
    Base::OnLoosePlayer();
    DisableSessionValue();
}

void NightmareBeast::Disabled() {
    Base::Disabled();
    DisableSessionValue();
}

void NightmareBeast::Kill() {
    // A beast killed during its intro would otherwise leave the player without control.
    HoldPlayer(false);
    Hum(false);
    DisableSessionValue();
    if (trailEffect) trailEffect->SetParent(object->Parent());
    Base::Kill();
}

REGISTER_COMPONENT(NightmareBeast, FIELDS(playerRightSideTarget, playerLeftSideTarget, fastIntro, skipIntro, stopPlayerOnIntro, setSessionValueOnInit,
                                          trailEffect, followPlayerThroughWarps, noticeEvent))
