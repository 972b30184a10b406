/*
 * Runs the eye's fight as a round of attacks: DetermineNextAttack picks slam or volley, a dash
 * brings the eye into place, the attack plays, and SignalAttackEnd leads on to the next.
 * PhysicsStep does the moving, steered by the flags dashing, isMeleeAttacking and endFightMove.
 * ResetAttackLogic clears an attack halfway through, and has to run before a phase change, a
 * defeat or a rest. A fight begun by EnableFightAfterIntro can rest while the player is out of the
 * room, and ends in a talk instead of the usual death.
 */
#include "game/bosses/library/LibraryBoss.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/TileMap.h"
#include "engine/physics/Body.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"
#include "game/bosses/library/LibrarianBossNPC.h"
#include "game/bosses/library/LibraryBossFloorCrack.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/enemies/hazards/SmartProjectile.h"
#include "game/save/SaveManager.h"
#include "game/world/areas/PlayerAreaCheck.h"

void LibraryBoss::FirstFrame() {
    Base::FirstFrame();
    if (!collider) collider = Get<Collider>();
    if (!anim) anim = Get<Animator>();
    dashParticle = object->Child("DashParticle");
    if (const Ref<Object> found = object->Child("PhaseChangeParticle")) phaseChangeParticle = found->Get<ParticleSystem>();
    if (!bossArea) Log::Error("ERROR: Boss Area Collider not set for Library Boss!");
    // Without this area nobody calls Rest or GoOn, so the fight never pauses.
    if (!endFightBodyForceArea) return;
    endFightBodyForceArea->OnPlayerLeave({this, &Self::Rest});
    endFightBodyForceArea->OnPlayerEnter({this, &Self::GoOn});
}

// A dash goes before drifting, and during a slam the eye doesn't drift either, so that it stays
// over the place it strikes. The glide at the end is independent of both.
void LibraryBoss::PhysicsStep() {
    Base::PhysicsStep();
    if (dashing) Dash();
    else if (!isMeleeAttacking) Drift();
    if (endFightMove) Glide();
}

void LibraryBoss::Drift() {
    if (!target || !myBody) return;
    const Vector3 way = target->Position() - Position();
    // Positive when the eye is too far away, negative when too near. With a distance of 5 and a
    // threshold of 0.5, a target 7 away gives 2 and pulls the eye closer, one 4 away gives -1 and
    // pushes it back, and one 5.3 away leaves it alone.
    const float tooFar = way.Length() - targetDistance;
    if (std::abs(tooFar) > targetDistanceThreshold) myBody->AddForce(way.Normalized() * (tooFar > 0 ? driftSpeed : -driftSpeed));
}

// ---- The fight. ----

void LibraryBoss::EnableFightAfterIntro() {
    // Decides in Kill how the fight ends, and lets Rest and Enabled treat it as one that can
    // pause.
    endFightWithDialog = true;
    aggro = true;
    if (ScenePlayer::player) target = ScenePlayer::player->object;
    anim->SetTrigger("intro");
    AudioManager::PlaySound(introSound);
    SetPhaseColor();
    EnableFight();
    StartFightMusic();
}

// Doesn't set endFightWithDialog, so a fight that begins only here ends in Base::Kill.
void LibraryBoss::OnNoticePlayer() {
    Base::OnNoticePlayer();
    AudioManager::PlaySound(introSound);
    SetPhaseColor();
}

void LibraryBoss::EnableFight() {
    hittable = true;
    ShutDoor(true);
    Base::EnableFight();
}

void LibraryBoss::DisableFight() {
    hittable = false;
    ShutDoor(false);
    Base::DisableFight();
}

void LibraryBoss::ShutDoor(bool shut) {
    if (shutDoor) shutDoor->SetActive(shut);
}

void LibraryBoss::Rest() {
    // A reader has read the player out of the room.
    if (!endFightWithDialog || !fightEnabled || SaveManager::PlayerIsDead()) return;
    // Neither DisableFight nor Kill is called for a rest, because GoOn and Enabled go on only
    // while fightEnabled is still set.
    object->SetActive(false);
    if (const Ref<LibrarianBossNPC> librarian = Get<LibrarianBossNPC>()) librarian->LetFriendsWaitHere(false);
    ScreenEffects::ChangeColor(usualColorCurve, 1, phaseChangeColorCurveTime);
    StopFightMusic();
}

void LibraryBoss::GoOn() {
    // An active eye isn't resting, so when the player merely enters the room there is nothing to
    // take up again.
    if (!fightEnabled || object->IsActive()) return;
    object->SetActive(true);
    if (const Ref<LibrarianBossNPC> librarian = Get<LibrarianBossNPC>()) librarian->LetFriendsWaitHere(true);
    // Rest has put the room's usual light back, so the colour of the current phase must be set
    // anew.
    SetPhaseColor();
    StartFightMusic();
}

// The first attack is a slam, and later ones are left to chance until one kind has come too often.
// With maxMeleeTimes at 3, three slams in a row force a volley. The counts rise when an attack
// really starts, not when it is chosen here, and each start sets the other kind's count to zero.
ComplexEnemy::Attack LibraryBoss::DetermineNextAttack() {
    const Attack slam = {this, &Self::StartDashToPlayer}, volley = {this, &Self::StartVolley};
    if (std::exchange(firstAttack, false)) return slam;
    if (meleeRepeatTimes >= maxMeleeTimes) return volley;
    if (irisRepeatTimes >= maxIrisTimes) return slam;
    return RandomTools::RandomBool() ? slam : volley;
}

// Brings the eye back to a state from which a new attack can begin. Both coroutines have to stop,
// or shots and a waiting attack would still come after the change.
void LibraryBoss::ResetAttackLogic() {
    currentCoroutine.Stop();
    attackCooldownCoroutine.Stop();
    if (irisAttackParticle) irisAttackParticle->SetActive(false);
    isMeleeAttacking = dashFollowing = false;
    // A dash broken off must still be ended properly, or the collider would stay off and the
    // player's interactions would stay blocked. The action planned for its end isn't called.
    if (dashing) EndDash();
    anim->SetBool("irisAttack", false);
}

void LibraryBoss::Enabled() {
    Base::Enabled();
    if (!endFightWithDialog || !fightEnabled) return;
    // The eye notices nobody by itself, and the librarian's talk doesn't begin the fight a second time.
    if (ScenePlayer::player) target = ScenePlayer::player->object;
    // Whoever is switched on again looks as at the start: like the librarian.
    anim->SetTrigger("intro");
    ShutDoor(true);
    // Disabled has stopped the coroutines, so the round of attacks needs this push to start again.
    SignalAttackEnd();
}

void LibraryBoss::Disabled() {
    // The collider is still null before FirstFrame if the data sets none, and then there is
    // nothing to reset.
    if (collider) ResetAttackLogic();
    ShutDoor(false);
    Base::Disabled();
}

// ---- Dashing. ----

void LibraryBoss::BeginDash() {
    // Everything that is switched from here on is switched back in EndDash, so the two have to
    // stay in step.
    dashing = true;
    collider->SetEnabled(false);
    // Nobody sees that it is there. Whoever strikes at it doesn't want to chat, and friends beside him don't hold his sword back.
    Surroundings::EnableCanTriggerInteractions(false);
    Surroundings::RegisterAggroEnemy(this);
    if (dashParticle) dashParticle->SetActive(true);
    AudioManager::PlaySound(dashSound);
}

void LibraryBoss::EndDash() {
    dashing = false;
    collider->SetEnabled(true);
    Surroundings::EnableCanTriggerInteractions(true);
    Surroundings::UnregisterAggroEnemy(this);
    if (dashParticle) dashParticle->SetActive(false);
}

// Makes one step of the dash. A slam starts before the eye arrives, so the arm already rises on
// the last stretch; isMeleeAttacking keeps it from starting again at each further step.
void LibraryBoss::Dash() {
    if (meleeAttackAtDashEnd && !isMeleeAttacking && Distance(Position(), dashTarget) < meleeDashAttackRange) StartMeleeAttack();
    if (Distance(Position(), dashTarget) >= 0.2f) {
        // As long as dashFollowing is set the goal moves with the player. Afterwards it stays put,
        // which gives him time to step aside.
        if (dashFollowing && target) dashTarget = AboveTarget();
        // Each step covers a part of the way that is left: with a dashSpeed of 6 and a step of
        // 0.02 seconds, about 12 percent. The eye slows down as it nears the goal and wouldn't
        // reach it exactly, so a distance below 0.2 counts as arrival.
        return SetPosition(SphericalBlend(Position(), dashTarget, Clock::FrameTime() * dashSpeed));
    }
    // Must come before the action. If the action begins another dash, ending this one afterwards
    // would switch that one off.
    EndDash();
    postDashAction();
}

Vector3 LibraryBoss::AboveTarget() const {
    const Vector3 place = target->Position() + dashTargetOffset;
    if (!bossArea) return place;
    // Over a wall nobody could strike it.
    constexpr float MostBeyond = 3;
    const Vector3 way = place - AreaCenter();
    // Keeps the direction from the middle and shortens only the distance. With a radius of 10, a
    // place 15 away is drawn in to 13, and one 8 away stays as it is.
    return AreaCenter() + way.Normalized() * std::min(way.Length(), bossArea->radius + MostBeyond);
}

void LibraryBoss::StartDashToPlayer() {
    // Without a target, the eye chooses its next attack anew.
    if (!target) return SignalAttackEnd();
    dashTarget = AboveTarget();
    dashFollowing = meleeAttackAtDashEnd = true;
    // A slam needs no action on arrival, and one left from an earlier dash mustn't run.
    // EndMeleeAttack, called by the clip, signals the end instead.
    postDashAction = {};
    BeginDash();
    // Kept in currentCoroutine so that ResetAttackLogic can stop it.
    currentCoroutine = StopFollowing();
}

Routine LibraryBoss::StopFollowing() {
    co_await Seconds(dashFollowTime);
    dashFollowing = false;
}

// Dashes to a fixed place without following anybody or slamming. What happens on arrival is up to
// endAction.
void LibraryBoss::StartDashToPoint(const Vector3& point, const Listener<>& endAction) {
    dashTarget = point;
    dashFollowing = meleeAttackAtDashEnd = false;
    postDashAction = endAction;
    BeginDash();
}

void LibraryBoss::DashToRandomPoint(const Listener<>& endAction) {
    if (!bossArea) {
        Log::Warning("No boss area given for LibraryEye!");
        // The action is skipped, but the fight must not stand still, so the attack counts as over.
        return SignalAttackEnd();
    }
    Base::DashToRandomPoint(endAction);
}

// ---- The slam. ----

void LibraryBoss::StartMeleeAttack() {
    isMeleeAttacking = true;
    anim->SetTrigger("meleeAttack");
    // The blows are counted anew for each slam, because the first one makes the crack and the
    // others enlarge it.
    meleehitNumber = 0;
    AudioManager::PlaySound(meleeWarmupSound);
    irisRepeatTimes = 0;
    ++meleeRepeatTimes;
}

/// Around the room is darkness, which doesn't crack.
static bool IsFloor(Vector2 place) {
    // A collider with a tile map on this mask means darkness within 0.7 of the place. Other
    // colliders don't count.
    const auto nearby = Physics::OverlapCircle(place, 0.7f, GameController::floor1Mask, Physics::Triggers::Ignored);
    return std::ranges::none_of(nearby, [](const Ref<Collider>& each) { return bool(each->Get<TileMap>()); });
}

void LibraryBoss::MeleeAttackShake() {
    ++meleehitNumber;
    SceneCamera::ShakeScreen(0.2f, 0.1f);
    AudioManager::PlaySound(meleeHitSound);
    if (meleehitNumber == 1) {
        // The eye hovers above the spot it hits: with an offset of 3, an eye at height 8 strikes
        // at height 5.
        const Vector3 place = Position() - dashTargetOffset;
        // Set to null where there is no floor, so that the later blows don't enlarge the crack of
        // an earlier slam.
        currentFloorCrack = meleeFloorCrackPrefab && IsFloor(place) ? Instantiate(meleeFloorCrackPrefab, place) : nullptr;
        DestroyHittablesInRange();
    } else if (currentFloorCrack) {
        currentFloorCrack->Increment();
    }
}

// The clip has to call this. Until then the eye neither drifts nor goes on to its next attack.
void LibraryBoss::EndMeleeAttack() {
    isMeleeAttacking = false;
    SignalAttackEnd();
}

void LibraryBoss::DestroyHittablesInRange() {
    for (const Ref<Collider>& each : Physics::OverlapCircle(Position() - dashTargetOffset, 1)) {
        const Ref<Hittable> found = each ? each->Get<Hittable>() : nullptr;
        // Damage of 999 is meant to break whatever stands there. The player is left out, since the
        // clip's own hazards deal with him.
        if (found && !found->object->HasTag("Player")) found->TakeDamage(999);
    }
}

// While isHit is set, things the eye touches are killed, but neither other enemies nor the player.
void LibraryBoss::ContactStay(Ref<Collider> other) {
    Base::ContactStay(other);
    if (!isHit) return;
    const Ref<Hittable> found = other->Get<Hittable>();
    if (found && !found.As<Enemy>() && !other->object->HasTag("Player")) found->Kill();
}

// ---- The volley. ----

void LibraryBoss::StartVolley() {
    // The number of shots is read only when the dashes are over.
    StartDashToMultipleEdges(2, {this, [this] { StartIrisAttack(irisAttackNumberOfShots); }});
}

void LibraryBoss::StartIrisAttack(int numOfAttacks) {
    anim->SetBool("irisAttack", true);
    if (irisAttackParticle) irisAttackParticle->SetActive(true);
    AudioManager::PlaySound(irisAttackPrepSound);
    meleeRepeatTimes = 0;
    ++irisRepeatTimes;
    currentCoroutine = Shoot(numOfAttacks);
}

// Warns, shoots and signals the end. With the defaults, one second of warning and three shots with
// 0.3 seconds after each make 1.9 seconds, as the last shot is followed by a pause too.
Routine LibraryBoss::Shoot(int numOfAttacks) {
    co_await Seconds(irisAttackTelegraph);
    for (int left = numOfAttacks; left > 0; --left) {
        anim->SetTrigger("irisShot");
        const Ref<SmartProjectile> shot = Instantiate(irisAttackPrefab, Position());
        MoveToMySpriteLayer(shot);
        shot->SetTarget(target);
        shot->sourceName = enemyName;
        AudioManager::PlaySound(irisAttackSound);
        co_await Seconds(irisAttackIntershotWait);
    }
    anim->SetBool("irisAttack", false);
    if (irisAttackParticle) irisAttackParticle->SetActive(false);
    SignalAttackEnd();
}

// ---- Phases. ----

void LibraryBoss::SetPhaseColor() {
    // Phases count from 1 and the curves from 0. A phase of 0 would turn into a huge number and
    // fail the check below, and a phase without a curve keeps the present colour.
    const size_t number = static_cast<size_t>(phase - 1);
    if (number < phaseChangeColorCurves.size()) ScreenEffects::ChangeColor(phaseChangeColorCurves[number], 1, phaseChangeColorCurveTime);
}

// Makes the eye faster and its volleys longer. From 3 shots at the start it goes to 4 in phase 2
// and 6 in phase 3, and each change takes 0.2 off the cooldown.
void LibraryBoss::OnPhaseChange() {
    ResetAttackLogic();
    if (phaseChangeParticle) phaseChangeParticle->Play();
    AudioManager::PlaySound(phaseChangeSound);
    attackCooldown -= 0.2f;
    SetPhaseColor();
    if (phase == 2) {
        ++irisAttackNumberOfShots;
        irisAttackIntershotWait = irisAttackIntershotWaitPhase2;
    } else if (phase == 3) {
        irisAttackNumberOfShots += 2;
        for (const Ref<Hittable>& each : destroyOnPhase3) {
            if (each) each->Kill();
        }
    }
}

void LibraryBoss::PlayPhaseChangeHaptics() { HapticsController::PerformPhaseChangeHapticSequence(); }

// ---- The end. ----

void LibraryBoss::OnFightOver() {
    if (enableOnDefeat) enableOnDefeat->SetActive(true);
    hittable = false;
}

// The attack is cleared first, so that no shot or dash goes on after the defeat. With a talk to
// come, Base::Kill is left out, because the librarian on the same object still has to speak.
void LibraryBoss::Kill() {
    ResetAttackLogic();
    if (phaseChangeParticle) phaseChangeParticle->Play();
    ScreenEffects::ChangeColor(usualColorCurve, 1, phaseChangeColorCurveTime);
    AudioManager::PlaySound(defeatSound);
    OnFightOver();
    if (endFightWithDialog) EndWithDialog(Get<LibrarianBossNPC>());
    else Base::Kill();
}

void LibraryBoss::EndWithDialog(const Ref<LibrarianBossNPC>& librarian) {
    if (librarian) {
        // The librarian must be switched on before she is asked to talk.
        librarian->SetEnabled(true);
        librarian->EndBossFightWithDialog();
    }
    DisableFight();
    aggro = false;
    StopFightMusic();
    anim->SetTrigger("phaseChange");
    if (!endFightBodyForceArea || !endFightBodyForceArea->IsPlayerInArea() || !bossArea) return;
    endFightMove = true;
    // The distance is fixed: with 10, an eye 12 away from the middle stops 2 short of it.
    endFightMovePosition = Position() + (AreaCenter() - Position()).Normalized() * endFightMoveDistance;
}

// Moves a little at each physics step, with endFightMoveSpeed carried from one step to the next.
// Within 0.1 of the goal it clears endFightMove, and PhysicsStep stops calling it.
void LibraryBoss::Glide() {
    SetPosition(Smooth(Position(), endFightMovePosition, endFightMoveSpeed, 1.5f, 50, Clock::FrameTime()));
    endFightMove = Distance(Position(), endFightMovePosition) >= 0.1f;
}

REGISTER_COMPONENT(LibraryBoss,
                   FIELDS(driftSpeed, targetDistance, targetDistanceThreshold, dashSpeed, dashTargetOffset, dashFollowTime, collider, meleeDashAttackRange,
                          irisAttackTelegraph, irisAttackNumberOfShots, irisAttackIntershotWait, irisAttackIntershotWaitPhase2, irisAttackPrefab,
                          irisAttackParticle, maxMeleeTimes, maxIrisTimes, meleeFloorCrackPrefab, phaseChangeColorCurves, phaseChangeColorCurveTime, usualColorCurve,
                          introSound, defeatSound, phaseChangeSound, meleeWarmupSound, meleeHitSound, irisAttackPrepSound, irisAttackSound, enableOnDefeat, shutDoor,
                          endFightMoveDistance, endFightBodyForceArea, destroyOnPhase3),
                   OPERATIONS(MeleeAttackShake, EndMeleeAttack))
