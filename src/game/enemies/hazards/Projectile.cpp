/*
 * Holds what flying shots have in common: what a contact does, when enemies can be hit, how a shot
 * is turned back and what it leaves behind. A contact first passes through the hazard's handling,
 * then decides whether the shot ends. Moving is left to derived classes, which go by direction and
 * can use MoveBy.
 */
#include "game/enemies/hazards/Projectile.h"

#include <utility>

#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/bosses/machine/ISadMachineBossMechanism.h"
#include "game/characters/npc/HittableNpc.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/interface/hud/DirectionalIndicator.h"
#include "game/interface/hud/OffScreenIndicator.h"

void Projectile::FirstFrame() {
    Base::FirstFrame();
    // CanHitEnemy measures the shot's age from here.
    startTime = Clock::Time();
    if (offscreenIndicator) OffScreenIndicator::AddIndicator(object, offscreenIndicator);
}

void Projectile::Disabled() {
    Base::Disabled();
    OffScreenIndicator::RemoveIndicator(object);
}

// The machine boss's mechanisms don't stop a shot until it can hurt enemies.
bool Projectile::ShouldHitCollision(Ref<Collider> other) { return CanHitEnemy() || !other->Get<ISadMachineBossMechanism>(); }

// With 2, a shot aged 2.1 seconds hits enemies; a negative value leaves it to deflection.
bool Projectile::CanHitEnemy() const { return deflected || (canHitEnemiesAfter >= 0 && Clock::Time() - startTime > canHitEnemiesAfter); }

Ref<SpriteRenderer> Projectile::GetMainSpriteRenderer() const {
    const Ref<Object> child = GetChildByTag("MainSprite");
    return child ? child->Get<SpriteRenderer>() : nullptr;
}

Ref<Sprite> Projectile::GetMainSprite() const {
    const Ref<SpriteRenderer> renderer = GetMainSpriteRenderer();
    return renderer ? renderer->sprite : nullptr;
}

void Projectile::ContactBegin(Ref<Collider> other) {
    // Hurts the player or a companion before the returns below can end the handling.
    Base::ContactBegin(other);
    // Leaves before the shot is destroyed, so it passes through enemies it can't hurt yet.
    if (other->Get<Enemy>() && !CanHitEnemy()) return;
    // Shots pass through each other as well.
    if (other->Get<Projectile>() || !ShouldHitCollision(other)) return;

    const Ref<Hittable> struck = other->Get<Hittable>();
    // The player is left out because the base's contact has already dealt with him.
    if (damage > 0 && struck && !struck.As<Player>()) {
        struck->TakeDamage(damage * 2);
        // It flies on through what it destroyed.
        if (struck->health <= 0 && !struck.As<HittableNpc>()) return;
    }
    if (destroyOnCollision) DestroyThis();
}

void Projectile::MoveBy(const Vector3& way) {
    // The way is turned into the velocity that covers it in one step: 0.1 units in 0.02 seconds
    // make 5 units a second. The frame time must not be 0.
    if (const Ref<Body> body = Get<Body>()) body->velocity = way / Clock::FrameTime();
    else SetPosition(Position() + way);
}

void Projectile::LeaveEffect(const Ref<Object>& effect, const Ref<AudioClip>& sound, float angle) {
    if (!effect) return;
    if (SceneCamera::IsPointInCamera(Position())) AudioManager::PlaySound(sound);
    const Ref<Entity> left = Instantiate(effect, Position(), Quaternion::AboutZ(angle))->Get<Entity>();
    if (left) MoveToMySpriteLayer(left);
}

// A shot that falls straight down gets 0, which leaves the effect as it was drawn.
float Projectile::GetEffectAngle() const { return -AngleBetween(Vector2(direction), {0, -1}); }

void Projectile::DestroyThis() { object->Destroy(); }

void Projectile::DestroyAll(std::vector<Ref<Object>>& things) {
    // The list is emptied before the loop starts, so whatever a destruction does to it can't
    // disturb the loop.
    for (const Ref<Object>& each : std::exchange(things, {})) {
        if (!each) continue;
        if (const Ref<Projectile> projectile = each->Get<Projectile>()) projectile->DestroyThis();
        else each->Destroy();
    }
}

void Projectile::Deflect() {
    // From now on CanHitEnemy holds, whatever the shot's age.
    deflected = true;
    SetCustomPhysicalLayer("PlayerProjectile");
    // Back to the one who shot it or, if he is dead by now, back the way it came.
    SetDirection(source ? source->Position() - Position() : -direction);
    // A shot that still sought its target would ignore the new direction.
    seeking = false;
    followTarget = nullptr;
    OffScreenIndicator::RemoveIndicator(object);
}

REGISTER_COMPONENT(Projectile, FIELDS(seeking, maxSeekingTime, destroyOnCollision, canHitEnemiesAfter, offscreenIndicator), OPERATIONS(DestroyThis))
