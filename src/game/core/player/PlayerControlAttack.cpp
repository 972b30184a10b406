/*
 * Turns an attack into a slash object and loads the sword's saved properties. An attack settles
 * the direction from the input, bends it towards a fitting target, then places the slash along it
 * and pushes him the same way. Two timers follow: the shorter blocks the next attack, the longer
 * ends the combo.
 */
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/maths/Maths.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "game/core/entities/SubHittable.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/player/PlayerSlash.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/save/SaveManager.h"

namespace {

/// Kills anything. A damaged save may tell of more.
constexpr int MostDamage = 9999;

/// Of those near a point that fit, the one that lies best in a direction, and within `widest` degrees of it.
Ref<Object> FindTarget(const Vector3& center, float radius, LayerMask layers, const Vector3& towards, float widest, bool (*fits)(const Object&)) {
    // Each accepted candidate narrows the limit to its own angle, so a later one must lie strictly
    // closer. With a limit of 60 and angles of 40, 50 and 20, the first is taken, the second
    // skipped, and the third wins. The result is null if nothing fits.
    Ref<Object> best;
    for (const Ref<Collider>& collider : Physics::OverlapCircle(center, radius, layers)) {
        const float angle = AngleBetween(towards, collider->Position() - center);
        if (angle >= widest || !fits(*collider->object)) continue;
        best = collider->object;
        widest = angle;
    }
    return best;
}
}

bool PlayerControl::CanAttack() const {
    return !isBound && PlayerControlEnabled() && !Surroundings::IsPlayerInNoSlashArea() && !GameController::isReadingDocument && !animationInteractionEngaged;
}

void PlayerControl::attack() {
    if (!CanAttack() || isAttacking) return;
    UpdateDirection({inputX, inputY});
    AssistAim();

    const Ref<PlayerSlash> slash = CreateSlash(slashNumber, CanSlashDeflect());
    // With a maxSlashNumber of 2 the combo runs 0, 1, 2 and then 0 again.
    slashNumber = slashNumber < maxSlashNumber ? slashNumber + 1 : 0;
    // A trigger still unused when the slash ends is dropped, or it could start another attack
    // animation later.
    Begin(isAttacking, ATTACK_DURATION, [this] { ResetAnimationTrigger("attacking"); });
    Begin(isAttackWalkCooldown, ATTACK_DURATION + ATTACK_COOLDOWN, [this] {
        isFirstSlash = true;
        ResetSlashNumber();
    });

    if (anim && (anim->IsIn("Idle") || anim->IsIn("Walking") || anim->IsIn("Running"))) SetPlayerAnimState("Attacking1");
    else TriggerPlayerAnimation("attacking");
    ApplyForceToPlayer(direction * attackForwardSpeed);
    AudioManager::PlaySound(attackSoundEffect);
    SceneEvents::playerSlashEvent.Raise(slash);
    isFirstSlash = false;
}

Ref<PlayerSlash> PlayerControl::CreateSlash(int slashNum, bool canDeflect) {
    // An index outside the list makes at() throw, so there must be at least one prefab.
    const Ref<Object> prefab = slashPrefabs.at(static_cast<size_t>(currentSlashPrefab));
    const Ref<PlayerSlash> slash = Instantiate(prefab, Position() + direction * slashDistance, Quaternion::AboutZ(GetAngleFacing()))->Get<PlayerSlash>();
    slash->SetSlashNum(slashNum);
    slash->SetDamage(attackDamage);
    slash->SetPlayer(object);
    slash->SetCanDeflectProjectiles(canDeflect);
    playerScript->MoveToMySpriteLayer(slash);
    return slash;
}

// Aiming

void PlayerControl::AssistAim() {
    const auto isEnemy = [](const Object& each) { return each.Get<Enemy>() || each.Get<SubHittable>(); };
    // Two directions are at most 180 degrees apart, so 359 admits even an enemy behind him.
    const float widest = IsMovement3D() ? 359 : TARGET_ASSIST_MAX_ANGLE;
    const Ref<Object> target = FindTarget(Position(), ATTACK_RADIUS, targetAssitLayer, direction, widest, isEnemy);
    if (!target) return FacePosition(Position() + direction);
    FacePosition(target->Position());
    // CreateSlash and the forward push both read this direction, so it has to be turned to the
    // target before they run.
    direction = (target->Position() - Position()).Normalized();
}

bool PlayerControl::FaceTouchDirectionObject(const Vector3& aTouchPosition) {
    const Vector2 way = aTouchPosition - Position();
    if (way.Length() >= TOUCH_DIRECTION_RADIUS) return false;
    const auto canBeStruck = [](const Object& each) { return each.Get<Hittable>() && !each.Get<Player>(); };
    // The limit counts from the middle line to one side, hence the half: a full angle of 90
    // reaches 45 degrees each way.
    const Ref<Object> target = FindTarget(Position(), ATTACK_RADIUS, targetAssitLayer, Vector3(way), TOUCH_DIRECTION_MAX_ANGLE / 2, canBeStruck);
    if (target) FacePosition(target->Position());
    return static_cast<bool>(target);
}

// The sword

void PlayerControl::RefreshCanDeflectProjectiles() { canDeflectProjectiles = SaveManager::CanDeflectProjectiles(); }
void PlayerControl::RefreshSlashDamage() { attackDamage = std::clamp(SaveManager::GetPlayerSlashDamage(), 0, MostDamage); }

void PlayerControl::RefreshSlashPrefabIndex() {
    // An empty list would give -1, and std::clamp needs an upper bound no lower than the lower
    // one. With three prefabs, a saved 7 becomes 2.
    const int longest = std::max(static_cast<int>(slashPrefabs.size()) - 1, 0);
    currentSlashPrefab = std::clamp(SaveManager::GetSlashPrefabIndex(), 0, longest);
}

void PlayerControl::SetCanDeflectProjectiles(bool enable) {
    canDeflectProjectiles = enable;
    SaveManager::SetCanDeflectProjectiles(enable);
}
