/*
 * Runs the axe by its state: axeState decides in Frame() and PhysicsStep() how it moves and
 * whether its collider is solid, while isAttacking lets in one attack at a time. Slams and spins
 * start as routines after a short wait; a spin's routine also ends it, whereas a slam is finished
 * by calls from its clip, and a swing from Rodazu's side. StopFight() breaks off whatever runs and
 * puts collider, damage, trail and sound back.
 */
#include "game/bosses/bun/BunBossAxe.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CircleCollider.h"
#include "game/bosses/bun/BunBoss.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/enemies/hazards/EnemyAttackArea.h"
#include "game/interface/hud/DirectionalIndicator.h"
#include "game/interface/hud/OffScreenIndicator.h"

void BunBossAxe::FirstFrame() {
    Base::FirstFrame();
    trails = object->GetAllBelow<ParticleSystem>(true);
    EnableTrail(false);
    // The radius to go back to: a fight may be stopped before the first spin.
    if (const Ref<CircleCollider> circle = Get<CircleCollider>()) originalColliderRadius = circle->radius;
    if (const Ref<Hazard> hazard = Get<Hazard>()) hazard->damage = 0;
    for (const Ref<BunBossAxeTrigger>& each : object->GetAllBelow<BunBossAxeTrigger>(true)) each->SetBun(bunBoss);
}

// ---- Where it is. ----

void BunBossAxe::Frame() {
    Base::Frame();
    SetColliderState();
    Move();
}

void BunBossAxe::SetColliderState() {
    // Solid while it spins about, otherwise a trigger that others can pass through.
    if (const Ref<CircleCollider> circle = Get<CircleCollider>()) circle->isTrigger = axeState != AxeState::BounceAttack;
}

void BunBossAxe::Move() {
    // The player comes before the follow point, whatever the state. In a spin, or a slam that no
    // longer tracks, nothing below applies and the axe isn't moved from here.
    if (trackToPlayer && ScenePlayer::player) return TrackToPoint(ScenePlayer::playerControl->Position(), followPlayerSpeed, followBunSmooth);
    if (!axeFollowPoint) return;
    if (axeState == AxeState::SlashAttack) TrackToPoint(axeFollowPoint->Position(), slashAttackSpeed, slashAttackSmooth);
    if (axeState == AxeState::Idle) TrackToPoint(axeFollowPoint->Position(), followBunSpeed, followBunSmooth);
}

void BunBossAxe::PhysicsStep() {
    if (axeState != AxeState::BounceAttack) return;
    // The directions aren't normalised: (1, 1) at speed 10 makes 10 units a second along each
    // axis, about 14.1 in all.
    SetPosition(Position() + currentBounceDirection * (bounceAttackSpeed * Clock::FrameTime()));
    StayInsideAxeArea();
}

// Sets the direction inwards instead of flipping its sign, so two steps outside in a row can't
// turn it out again. With the centre at 0 and an extent of 5, an axe at 5.2 gets direction -1 and
// is put back to 5.
void BunBossAxe::StayInsideAxeArea() {
    if (!bounceAttackArea) return;
    const Box bounds = bounceAttackArea->Bounds();
    const Vector3 place = Position(), way = place - bounds.center;
    if (way.x < -bounds.extents.x) currentBounceDirection.x = 1;
    if (way.x > bounds.extents.x) currentBounceDirection.x = -1;
    if (way.y < -bounds.extents.y) currentBounceDirection.y = 1;
    if (way.y > bounds.extents.y) currentBounceDirection.y = -1;
    SetPosition({std::clamp(place.x, bounds.center.x - bounds.extents.x, bounds.center.x + bounds.extents.x),
                 std::clamp(place.y, bounds.center.y - bounds.extents.y, bounds.center.y + bounds.extents.y), place.z});
}

// ---- Attacks. ----

bool BunBossAxe::BeginAttack() { return !bunDefeated && !std::exchange(isAttacking, true); }

bool BunBossAxe::DoSlamAttack(bool fast) {
    // BeginAttack() asks and claims in one: it sets isAttacking, so a second order gets false and
    // leaves the running attack alone until the axe is freed.
    if (!BeginAttack()) return false;
    currentCoroutine = Slam(fast);
    return true;
}

// Ends as soon as the clip has begun; the calls for the animation do the rest. Until
// SignalAttackEnd() comes, isAttacking stays set and no new attack begins.
Routine BunBossAxe::Slam(bool fast) {
    co_await Seconds(snapTime);
    axeState = AxeState::SlamAttack;
    trackToPlayer = true;
    animator->CrossFade(fast ? "SlamAttackFast" : "SlamAttack");
}

void BunBossAxe::SlamAttackHit() {
    SceneCamera::ShakeScreen(3, 5);
    // From the impact until ReturnToIdleState(), Rodazu can be hurt by rolling into the axe.
    canDealDamageToBun = true;
    if (slamArea) slamArea->QuickEnableAttackArea();
    if (slamImpactEffectPrefab) Instantiate(slamImpactEffectPrefab, Position(), {}, leaveBehindContainer ? leaveBehindContainer : object->Parent());
    AudioManager::PlaySound(axeSlamSound);
}

void BunBossAxe::ReturnToIdleState() {
    axeState = AxeState::Idle;
    canDealDamageToBun = false;
}

void BunBossAxe::SignalAttackEnd() {
    isAttacking = false;
    if (bunBoss) bunBoss->SignalAttackEnd();
}

bool BunBossAxe::DoBounceAttack(float time) {
    if (!BeginAttack()) return false;
    currentCoroutine = Bounce(time);
    return true;
}

// By the defaults 0.1 seconds of snap, 1 of warm-up, then the time asked for. The state changes
// before the warm-up, so the collider is already solid, but damage to the player and to Rodazu
// waits until after it.
Routine BunBossAxe::Bounce(float time) {
    canDealDamageToBun = false;
    co_await Seconds(snapTime);
    animator->SetBool("spin", true);
    axeState = AxeState::BounceAttack;
    co_await Seconds(bounceAttackWarmup);
    canDealDamageToBun = true;
    if (offscreenIndicator) OffScreenIndicator::AddIndicator(object, offscreenIndicator);
    currentBounceDirection = RandomTools::RandomEntry(bounceDirections);
    Get<CircleCollider>()->radius = bounceColliderRadius;
    Get<Hazard>()->damage = bounceDamage;
    EnableTrail(true);
    if (spinAttackAudioSource) spinAttackAudioSource->Play();
    co_await Seconds(time);
    ReturnToIdleState();
    EndSpinAttack();
    // Comes last because it frees the axe for the next order, by when the spin has to be cleared
    // away.
    SignalAttackEnd();
}

// StopFight() runs this too, whatever the axe was doing, so each step must also work with no spin
// before it.
void BunBossAxe::EndSpinAttack() {
    if (const Ref<Hazard> hazard = Get<Hazard>()) hazard->damage = 0;
    if (const Ref<Body> body = Get<Body>()) body->velocity = {};
    if (const Ref<CircleCollider> circle = Get<CircleCollider>()) circle->radius = originalColliderRadius;
    OffScreenIndicator::RemoveIndicator(object);
    animator->SetBool("spin", false);
    EnableTrail(false);
    if (spinAttackAudioSource) spinAttackAudioSource->Stop();
}

bool BunBossAxe::DoSlashAttack() {
    if (!BeginAttack()) return false;
    axeState = AxeState::SlashAttack;
    EnableTrail(true);
    animator->CrossFade("SlashAttack");
    return true;
}

// Tells Rodazu nothing: her AxeSlashAttackEnd() calls this and then signals the end herself.
void BunBossAxe::SlashAttackEnd() {
    isAttacking = false;
    axeState = AxeState::Idle;
    EnableTrail(false);
}

void BunBossAxe::EnableTrail(bool enable) {
    for (const Ref<ParticleSystem>& each : trails) {
        if (each) each->emits = enable;
    }
}

// ---- Ends. ----

void BunBossAxe::Disabled() {
    // Otherwise the blow would never end, and Rodazu would wait for it when her area is switched on again.
    if (isAttacking) StopFight();
}

void BunBossAxe::StopFight() {
    // Stopped first, or a waiting Slam() or Bounce() would go on after the clean-up and start its
    // attack.
    currentCoroutine.Stop();
    trackToPlayer = false;
    if (slamArea) slamArea->EnableAttackArea(false);
    SignalAttackEnd();
    ReturnToIdleState();
    EndSpinAttack();
}

void BunBossAxe::PhaseOneFlashMode(bool enable) {
    const Ref<Body> body = Get<Body>();
    if (enable) {
        // Read before StopFight(), which sets the state to idle and the velocity to zero. A spin
        // with velocity (8, 4) drifts on at (2, 1).
        const Vector2 drift = axeState == AxeState::BounceAttack ? body->velocity * 0.25f : Vector2();
        StopFight();
        body->velocity = drift;
        animator->SetBool("spin", true);
        animator->CrossFade("BunAxeSpinLoop");
        // Kept for the call with false. A second call with true in between would store
        // AboveTextBoxes as the layer to go back to.
        currentSpriteLayer = mainSpriteRenderer->sortingLayer;
        mainSpriteRenderer->sortingLayer = "AboveTextBoxes";
        mainSpriteRenderer->color = {0, 0, 0, 1};
    } else {
        mainSpriteRenderer->sortingLayer = currentSpriteLayer;
        mainSpriteRenderer->color = {};
        body->velocity = {};
        animator->SetBool("spin", false);
    }
}

void BunBossAxe::BunDefeated() {
    bunDefeated = true;
    // It falls on the side where the player isn't.
    const Vector3 beside = axeFollowPoint->LocalPosition();
    const bool isRight = ScenePlayer::player && ScenePlayer::player->Position().x > bunBoss->Position().x;
    // The absolute value makes the old side irrelevant: with the player on the right, an x of 1.5
    // or -1.5 becomes -1.5. Without a player the axe falls on the right.
    axeFollowPoint->SetLocalPosition({isRight ? -std::abs(beside.x) : std::abs(beside.x), beside.y, beside.z});
    EnableTrail(false);
    trackToPlayer = isHovering = false;
    // In the idle state Move() still carries the axe to the point just set, until EmbedInGround()
    // sets InGround. With isHovering off, Hover() meanwhile lowers the container to zero.
    ReturnToIdleState();
    animator->SetBool("spin", false);
    animator->CrossFade("LandInGround");
    mainSpriteRenderer->sortingLayer = "Darkness";
}

void BunBossAxe::EmbedInGround() {
    Get<Body>()->kind = Body::Kind::Kinematic;
    axeState = AxeState::InGround;
    SceneCamera::ShakeScreen(0.5f, 0.5f);
    mainSpriteRenderer->sortingLayer = "Default";
    // Gives back the control that BunBoss::MakePeace() took, so the landing must get as far as
    // this call.
    ScenePlayer::EnablePlayerControl(true);
}

void BunBossAxeTrigger::TriggerEnter(Ref<Collider> other) {
    if (bun && other->object == bun->object) bun->AxeCollide();
}

REGISTER_COMPONENT(BunBossAxe,
                   FIELDS(bunBoss, axeFollowPoint, offscreenIndicator, bounceDamage, bounceAttackSpeed, bounceColliderRadius, bounceAttackWarmup, snapTime,
                          bounceAttackArea, followPlayerSpeed, slamArea, slamImpactEffectPrefab, leaveBehindContainer, mainSpriteRenderer, slashAttackSpeed,
                          slashAttackSmooth, axeSlamSound, spinAttackAudioSource),
                   OPERATIONS(SlamAttackHit, StopTrackingPlayer, ReturnToIdleState, SignalAttackEnd, SlashAttackEnd, EmbedInGround))
REGISTER_COMPONENT(BunBossAxeTrigger, FIELDS(bun))
