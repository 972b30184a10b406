/*
 * Steers a golem that rolls, strikes and fires missiles. DetermineNextAttack picks the attack;
 * PerformAttack and BeginMissileAttack switch braking on, and AttackEnd switches it off and starts
 * the boost that GetMoveSpeed reads. Frame turns this state into motion: it slows the body first,
 * then derives from the remaining speed whether the collider is solid and which effects run.
 * Disabled and Kill clear braking too, so that it doesn't outlast a broken-off attack.
 */
#include "game/enemies/creatures/RollerGolem.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/enemies/hazards/Projectile.h"

void RollerGolem::FirstFrame() {
    Base::FirstFrame();
    myCol = Get<Collider>();
    const auto part = [this](const char* name) { return object->Child(std::string("Sprite/") + name); };
    if (const Ref<Object> thrusters = part("Thrusters")) thrusterAnim = thrusters->Get<Animator>();
    if (const Ref<Object> sparks = part("RollerSparks")) rollerSparks = sparks->Get<ParticleSystem>();
    if (const Ref<Object> sparks = part("SwordSparks")) swordSparks = sparks->Get<ParticleSystem>();
}

void RollerGolem::Disabled() {
    braking = false;
    SetSolid(true);
    Base::Disabled();
}

// Rolling

void RollerGolem::Frame() {
    Base::Frame();
    if (!myBody) return;
    if (!aggro || !fightEnabled) {
        // At full speed its collider is off. It has to be on again when the fight stops, or the golem rolls on through walls.
        SetSolid(true);
        return ShowDrive(false, 0);
    }
    // Braking takes a share of the current speed, so it eases out: with a brakeAmount of 1 and
    // frames of 0.02 seconds, each frame keeps 98%, and about 36% is left after fifty. The cap at
    // 1 keeps a long frame from reversing the motion.
    if (braking) myBody->velocity *= 1 - std::min(1.0f, brakeAmount * Clock::FrameTime());
    const float rollingSpeed = myBody->velocity.Length();
    SetSolid(rollingSpeed <= disableColliderThreshold);
    ShowDrive(canMove, rollingSpeed);
}

void RollerGolem::SetSolid(bool solid) {
    if (myCol) myCol->isTrigger = !solid;
}

void RollerGolem::ShowDrive(bool thrusts, float rollingSpeed) {
    if (thrusterAnim && anim) {
        thrusterAnim->SetBool("thrust", thrusts);
        thrusterAnim->SetFloat("xSpeed", anim->GetFloat("xSpeed"));
        thrusterAnim->SetFloat("ySpeed", anim->GetFloat("ySpeed"));
    }
    if (rollerSparks) {
        if (!thrusts && rollingSpeed > 2) rollerSparks->Play();
        else rollerSparks->Stop();
    }
    // AttackHit starts these sparks; here they end once the golem has become slower than 2.
    if (rollingSpeed < 2) DisableSwordSparks();
}

void RollerGolem::DisableSwordSparks() {
    if (swordSparks) swordSparks->Stop();
}

void RollerGolem::ContactStay(Ref<Collider> other) {
    Base::ContactStay(other);
    const Ref<Hittable> crushed = other->Get<Hittable>();
    if (crushed && !crushed.As<Player>() && !crushed.As<Enemy>()) crushed->Kill();
}

Vector3 RollerGolem::DetermineWalkDirection() {
    const Vector3 way = Base::DetermineWalkDirection();
    // After a blow it has only just begun to roll.
    const bool isHeldUp = way == walkdirection && !boosting && myBody && myBody->velocity.Length() < 0.1f;
    // A quarter turn to a random side: held up on the way (1, 0), it tries (0, 1) or (0, -1).
    return isHeldUp ? Vector3(Rotated(Vector2(way), RandomTools::RandomBool() ? 90 : -90)) : way;
}

// Fighting

void RollerGolem::OnNoticePlayer() {
    Base::OnNoticePlayer();
    // Counts as a missile attack just made, so with 10 seconds between them none comes in the
    // first 10 seconds after noticing.
    timeOfLastMissile = Clock::Time();
}

ComplexEnemy::Attack RollerGolem::DetermineNextAttack() {
    if (!target) return {this, &Self::DisableFight};
    if (Clock::Time() - timeOfLastMissile > timeBetweenMissiles) return {this, &Self::BeginMissileAttack};
    return {this, &Self::ArmAttack};
}

bool RollerGolem::PlayerInAttackRange() { return target && Distance(Position(), target->Position()) < attackRange; }

void RollerGolem::PerformAttack() {
    Base::PerformAttack();
    braking = true;
    AudioManager::PlaySound(brakingSound);
}

// With a velocity of 10 to the right and the player 2 ahead, the direction is taken from a point 3
// ahead, so he already counts as behind.
Vector3 RollerGolem::GetAttackDirection() {
    if (!target || !myBody) return DirectionToTarget();
    // It is still rolling when the blow falls.
    return CardinalDirection(Position() + Vector3(myBody->velocity * 0.3f), target->Position());
}

bool RollerGolem::AttackHit() {
    if (swordSparks && myBody && myBody->velocity.Length() > 2) swordSparks->Play();
    return Base::AttackHit();
}

void RollerGolem::AttackEnd() {
    Base::AttackEnd();
    // Cleared along with the boost, since Frame would otherwise go on eating up the new thrust.
    braking = false;
    Begin(boosting, boostTime);
    AudioManager::PlaySound(thrusterSound);
}

void RollerGolem::BeginMissileAttack() {
    // Taken when the attack starts, not when the missiles leave, so the interval runs from start
    // to start.
    timeOfLastMissile = Clock::Time();
    braking = true;
    if (anim) anim->SetTrigger("missileAttack");
}

void RollerGolem::FireMissiles() {
    for (int i = 0; i < numberOfMissiles; ++i) FireMissile();
}

void RollerGolem::FireMissile() {
    const auto spread = [this] { return RandomTools::RandomFloat(-randomMissileSpawnRadius, randomMissileSpawnRadius); };
    // Drawn in a statement of its own: C++ doesn't fix the order in which arguments are evaluated,
    // so with two calls in the constructor either could come first.
    const float x = spread();
    const Vector3 offset(x, spread());
    const Vector3 start = Position() + missileSpawnPoint + offset;
    if (missileEffectPrefab) Instantiate(missileEffectPrefab, start);
    SceneCamera::ShakeScreen(1, 0.5f);
    AudioManager::PlaySound(missileFireSound);
    if (!missilePrefab) return;

    const Ref<Projectile> missile = Instantiate(missilePrefab, start);
    MoveToMySpriteLayer(missile);
    if (target) missile->SetFollowTarget(target);
    missile->SetSourceName(enemyName);
    missile->SetSource(object);
    // Pushed away from the middle of the launch point, so a salvo fans out. Only the direction of
    // the offset counts: (0.3, 0.4) gives a force of (3, 4).
    if (const Ref<Body> body = missile->Get<Body>()) body->AddForce(offset.Normalized() * 5);
    despawnOnDefeat.push_back(missile->object);
}

void RollerGolem::Kill() {
    boosting.End();
    braking = false;
    if (myBody) myBody->velocity = {};
    // Missiles are objects of their own and may still be following the target, so the golem's end
    // has to remove them explicitly.
    Objects::Destroy(despawnOnDefeat);
    despawnOnDefeat.clear();
    Base::Kill();
}

REGISTER_COMPONENT(RollerGolem,
                   FIELDS(attackRange, brakeAmount, boostSpeed, boostTime, disableColliderThreshold, timeBetweenMissiles, missilePrefab, numberOfMissiles,
                          missileEffectPrefab, missileSpawnPoint, randomMissileSpawnRadius, despawnOnDefeat, missileFireSound, thrusterSound, brakingSound),
                   OPERATIONS(DisableSwordSparks, FireMissiles))
REGISTER_COMPONENT(RollerGolemAnimationTrigger)
