/*
 * Moves a companion's shot and settles what it hits. Triggers and solid contacts both go through
 * HitObject, which damages enemies and may draw their aggro. The shot ends on a hit, on an
 * obstacle or when its lifetime is over.
 */
#include "game/companions/party/FriendlyProjectile.h"

#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/Player.h"
#include "game/enemies/behaviour/Enemy.h"

void FriendlyProjectile::FirstFrame() {
    Base::FirstFrame();
    After(maxLifetime, [this] { object->Destroy(); });
}

void FriendlyProjectile::Frame() {
    Base::Frame();
    if (direction != Vector3()) SetPosition(Position() + direction * speed * Clock::FrameTime());
}

void FriendlyProjectile::DestroyThis() { object->Destroy(); }

void FriendlyProjectile::TriggerEnter(Ref<Collider> other) { HitObject(other->object); }

void FriendlyProjectile::ContactBegin(Ref<Collider> other) {
    // HitObject has already dealt with an enemy, so the rest of the test is for other things: a
    // wall ends the shot, an NPC or the player doesn't.
    if (!HitObject(other->object) && destroyOnCollision && ShouldDestroyIfHit(other->object)) DestroyThis();
}

bool FriendlyProjectile::HitObject(Ref<Object> anObject) {
    const Ref<Enemy> enemy = anObject->Get<Enemy>();
    if (!enemy) return false;
    if (enemy->CanBeHit() && enemy->FriendlyProjectileHittable()) {
        SpawnHitParticle(anObject->Position());
        enemy->TakeDamage(damage);
        ChanceToTakeAggro(enemy);
    }
    // An enemy that can't be hit just now still uses up the shot, though it takes no damage.
    if (destroyOnCollision) DestroyThis();
    return true;
}

bool FriendlyProjectile::ShouldDestroyIfHit(Ref<Object> anObject) const { return !anObject->Get<NPC>() && !anObject->Get<Player>(); }

void FriendlyProjectile::SpawnHitParticle(const Vector3& hitPoint) {
    if (!hitParticle) return;
    const float angle = SignedAngle({1, 0}, hitPoint - Position());
    Instantiate(hitParticle, hitPoint, Quaternion::FromAngles({-angle, 90, 0}));
}

REGISTER_COMPONENT(FriendlyProjectile, FIELDS(speed, maxLifetime, destroyOnCollision, hitParticle))
