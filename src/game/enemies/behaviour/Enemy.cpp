/*
 * Carries what enemies share: noticing and losing a target, hurting on touch, taking hits and
 * staying dead. In each frame Notice weighs desiredTarget, which FirstFrame sets to the player, by
 * range and sight, and sets or clears target, which decides whom the enemy hunts. A hit that lands
 * makes an enemy without a target notice too, whatever the distance. Kill does its bookkeeping
 * before the base's Kill, and a persistent death is saved under a key that FirstFrame looks up on
 * the next visit.
 */
#include "game/enemies/behaviour/Enemy.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "game/characters/npc/HittableNpc.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/interface/hud/DirectionalIndicator.h"
#include "game/interface/hud/OffScreenIndicator.h"
#include "game/save/AnalyticsSystem.h"
#include "game/save/SaveManager.h"

void Enemy::AuthoringDefaults() {
    Base::AuthoringDefaults();
    lootValue = 1;
    hittable = true;
}

void Enemy::FirstFrame() {
    Base::FirstFrame();
    if (!anim) anim = object->GetBelow<Animator>();
    // KilledKey relies on this name. NoticeSuccessful can take the enemy from its parent, after
    // which a name asked for anew could differ and the saved death would not be found.
    nameAtStart = GetAbsoluteName();
    if (const Ref<Object> found = Object::FindByTag(targetTag)) player = found;
    desiredTarget = player;
    SetPosition(Vector3(Vector2(Position()), 0));
    if (useDefaultForegroundSilhouette && GetSpriteRenderer()) GameController::InstantiateSilhouetteOn(spriteRenderer->object);
    // Taken after z was set to 0, so a reset leads back to that plane.
    initialPosition = Position();
    if (persistDeath && HasBeenKilledBefore()) object->Destroy();
}

void Enemy::Frame() {
    Base::Frame();
    Notice();
    ShowMovement();
}

void Enemy::Enabled() {
    Base::Enabled();
    // The enemy hunts on.
    if (target) EnableOffscreenIndicator();
}

void Enemy::Disabled() {
    if (resetPositionOnDisable) ResetPosition();
    OffScreenIndicator::RemoveIndicator(object);
    Base::Disabled();
}

void Enemy::ResetPosition() {
    // A zero vector counts as unset and moves nothing.
    if (initialPosition != Vector3()) SetPosition(initialPosition);
}

void Enemy::ShowMovement() {
    if (!anim || !myBody) return;
    // Speeds up to 0.1 count as standing, so a slight drift doesn't start the running clip.
    anim->SetBool("running", myBody->velocity.Length() > 0.1f);
    // While a direction is forced, as during a blow, the animator keeps the one it was given;
    // "running" is still updated above.
    if (forceDirection) return;
    const Vector2 direction = myBody->velocity.Normalized();
    anim->SetFloat("xSpeed", direction.x);
    anim->SetFloat("ySpeed", direction.y);
}

Vector2 Enemy::GetAnimatorDirection() const { return {anim->GetFloat("xSpeed"), anim->GetFloat("ySpeed")}; }

// Noticing

void Enemy::Notice() {
    if (!desiredTarget || !aggro) {
        // A blow that is on its way still needs an aim.
        if (target) lostTargetLastPosition = target->Position();
        target = nullptr;
        return;
    }
    if (!target) {
        // The ray comes last, so it is cast only for somebody already in range.
        if (CanPerformNotice() && Distance(Position(), desiredTarget->Position()) <= noticeRange && CanSeePlayer()) NoticeSuccessful();
    } else if ((CanPerformForget() && Distance(Position(), target->Position()) > forgetRange) || !CanSeePlayer()) {
        // Distance ends the hunt only beyond forgetRange and if CanPerformForget agrees; lost
        // sight ends it at any distance. With a noticeRange of 5 and a forgetRange of 8, a target
        // noticed at 5 is still hunted at 7.
        LooseTarget();
    }
}

bool Enemy::CanSeePlayer() const {
    if (!useRaycastForNotice) return true;
    if (!player) return false;
    const Vector3 eyes = rayCastStartPoint ? rayCastStartPoint->Position() : Position();
    const Vector3 way = player->Position() - eyes;
    const Physics::Hit hit = Physics::CastRay(eyes, way, way.Length(), rayCastMask);
    // The ray ends at the player's position, so what lies behind him can't block the view. Hitting
    // nothing counts as seeing him.
    return !hit || hit.collider->Get<Player>();
}

void Enemy::NoticeSuccessful() {
    // Set before OnNoticePlayer, so that overrides find the target in place.
    target = desiredTarget;
    if (triggerEnemyTrackOnNotice) AudioManager::EnableEnemyTrack(true);
    if (dontDisableAfterNotice) object->SetParent(nullptr);
    EnableOffscreenIndicator();
    OnNoticePlayer();
}

void Enemy::EnableOffscreenIndicator() {
    if (offScreenIndicatorPrefab) OffScreenIndicator::AddIndicator(object, offScreenIndicatorPrefab);
}

void Enemy::LooseTarget() {
    if (target) lostTargetLastPosition = target->Position();
    target = nullptr;
    LoosePlayerSuccessful();
}

void Enemy::LoosePlayerSuccessful() {
    OffScreenIndicator::RemoveIndicator(object);
    OnLoosePlayer();
}

void Enemy::SetAggro(Ref<Object> aNewTarget) {
    if (!CanTakeAggro()) return;
    isAggroTaken = true;
    // Set directly, without NoticeSuccessful: neither the indicator nor OnNoticePlayer follows.
    // Notice still judges the new target by distance and sight in the next frame.
    target = aNewTarget;
    if (useAggroEffect) SpawnAggroEffect();
}

// Acts only after a SetAggro. Clearing the flag makes it work once for each target that was forced
// on the enemy.
void Enemy::SetAggroIfTaken(Ref<Object> aNewTarget) {
    if (!isAggroTaken || !CanTakeAggro()) return;
    isAggroTaken = false;
    target = aNewTarget;
}

void Enemy::SpawnAggroEffect() {
    if (!GetSpriteRenderer()) return;
    // Extents are half the size, so this leads from the middle to the upper right corner: extents
    // of (1, 2) and an offset of (0.2, 0) give (1.2, 2).
    const Vector3 corner = spriteRenderer->Bounds().extents + Vector3(aggroEffectOffset);
    if (GameController::defaultAggroEffect) {
        Instantiate(GameController::defaultAggroEffect, Position() + Vector3(corner.x, corner.y), {}, object);
    }
    AudioManager::PlaySound(GameController::defaultAggroSound);
}

// Touch

bool Enemy::ShouldDealTouchDamage(Ref<Collider> other) { return IsDealDamageOnTouch() && other->object->HasTag("Player"); }

void Enemy::ContactStay(Ref<Collider> other) {
    if (ShouldDealTouchDamage(other)) {
        if (const Ref<Player> hurt = other->Get<Player>()) TouchPlayer(hurt);
    } else if (IsDealDamageOnTouch()) {
        // Reached by colliders that ShouldDealTouchDamage turned down; those without a HittableNpc
        // are left alone.
        const Ref<HittableNpc> npc = other->Get<HittableNpc>();
        if (!npc) return;
        npc->TakeDamage(touchDamage);
        npc->KnockBack(object, attackKnockBackForce);
    }
}

void Enemy::TouchPlayer(const Ref<Player>& hurt) {
    // Comes before the damage, so that a fatal touch already has its name.
    hurt->SetHitBy(enemyName);
    const bool landed = hurt->TakeDamage(touchDamage);
    // The push, the stomp and the event follow even if the damage was refused; only OnDealDamage
    // asks whether it landed.
    hurt->KnockBack(object, attackKnockBackForce);
    if (stompPlayer && ScenePlayer::playerControl) ScenePlayer::playerControl->StompPlayer();
    if (triggerEnemyTouchEvent) SceneEvents::enemyTouchDamageEvent.Raise();
    if (landed) OnDealDamage();
}

// Hits and death

bool Enemy::TakeDamage(int damage) {
    // A refused hit ends here, without notice, hit state or event.
    if (!Base::TakeDamage(damage)) return false;
    // The hit may have been the last one, so the object is checked before the enemy is made to
    // notice anybody.
    if (object && !target) NoticeSuccessful();
    Begin(isHit, gettingHitDuration);
    if (triggerEnemyHitEvent) SceneEvents::enemyHitEvent.Raise();
    AnalyticsSystem::OnEnemyHit();
    return true;
}

void Enemy::Kill() {
    // Needs the object, its position and its name, so it runs before the base's Kill.
    DoKilledBackgroundLogic();
    PlayDeathHaptics();
    Base::Kill();
}

void Enemy::DoKilledBackgroundLogic() {
    OffScreenIndicator::RemoveIndicator(object);
    if (persistDeath) SetPersistDeath(true);
    Surroundings::InvokeEnemyKilledNextFrame();
    AnalyticsSystem::OnEnemyKilled(Position(), this);
}

void Enemy::PlayDeathHaptics() { HapticsController::PerformHaptic(3); }

// Falls back on the current name if FirstFrame hasn't run yet.
std::string Enemy::KilledKey() const { return (nameAtStart.empty() ? GetAbsoluteName() : nameAtStart) + ".killed"; }
bool Enemy::HasBeenKilledBefore() const { return SaveManager::GetInt(KilledKey()) == 1; }
// Stored as 1 or 0. Passing false lets the enemy appear again on the next visit.
void Enemy::SetPersistDeath(bool isDead) { SaveManager::SetInt(KilledKey(), isDead); }

void Enemy::ExplosionAtRandomPositionOnSelf() {
    // The default is kept in the field, so later explosions use it too.
    if (!randomExplosionPrefab) randomExplosionPrefab = GameController::defaultDeathPoof;
    if (!randomExplosionPrefab || !GetSpriteRenderer()) return;
    const Vector3 size = spriteRenderer->Bounds().extents;
    // Extents are half sizes, so a width of 2 gives x offsets from -1 to 1 and the explosion stays
    // within the sprite's measure.
    const Vector3 offset(RandomTools::RandomFloat(-size.x, size.x), RandomTools::RandomFloat(-size.y, size.y));
    Instantiate(randomExplosionPrefab, spriteRenderer->Position() + offset, {}, object->Parent());
    AudioManager::PlaySound(deathSoundEffect);
}

Ref<Enemy> EnemyAnimationTrigger::GetEnemy() { return FindAbove(enemy); }

void EnemyAnimationTrigger::RandomPositionExplosion(int number) { Explode(number); }

Routine EnemyAnimationTrigger::Explode(int number) {
    do {
        co_await Seconds(0.1f);
        // Asked again after each wait, because the enemy can be gone by then. GetEnemy also fills
        // the field used here.
        if (GetEnemy()) enemy->ExplosionAtRandomPositionOnSelf();
    } while (number-- > 0);
}

REGISTER_COMPONENT(Enemy,
                   FIELDS(enemyName, aggro, targetTag, noticeRange, forgetRange, useRaycastForNotice, rayCastMask, rayCastStartPoint, isHazardToTouch,
                          touchDamage, attackKnockBackForce, stompPlayer, forceDirection, useDefaultForegroundSilhouette, triggerEnemyTrackOnNotice,
                          triggerEnemyHitEvent, triggerEnemyTouchEvent, resetPositionOnDisable, persistDeath, useAggroEffect, aggroEffectOffset,
                          gettingHitDuration, dontDisableAfterNotice, offScreenIndicatorPrefab, randomExplosionPrefab),
                   OPERATIONS(LooseTarget, ResetPosition))
REGISTER_COMPONENT(EnemyAnimationTrigger, OPERATIONS(RandomPositionExplosion))
