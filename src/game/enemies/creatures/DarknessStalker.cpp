/*
 * Steers a body by forces, deciding anew on each physics step. PhysicsStep refreshes the lantern's
 * reach, then Move pushes toward the target or away from it and may start a Lunge, whose timers
 * undo what it switched on. The lantern's level governs events and companions, its radius the
 * movement.
 */
#include "game/enemies/creatures/DarknessStalker.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"

static bool IsLanternWeak() { return SaveManager::GetLanternLevel() < 3; }

void DarknessStalker::Enabled() {
    Base::Enabled();
    CheckLantern();
}

void DarknessStalker::CheckLantern() {
    if (ScenePlayer::player) lanternRange = std::max(ScenePlayer::player->GetLanternRadius(), 0.0f);
    triggerEnemyTrackOnNotice = triggerEnemyHitEvent = IsLanternWeak();
}

bool DarknessStalker::PartnerTargetable() {
    if (checkCanPartnerAttack) canPartnerAttack = IsLanternWeak();
    return canPartnerAttack;
}

void DarknessStalker::PhysicsStep() {
    CheckLantern();
    if (!myBody) return;
    if (!animator) animator = object->GetBelow<Animator>();
    if (target) Move();
    if (animator) animator->speed = myBody->velocity.Length() * animSpeedFactor;
}

void DarknessStalker::Move() {
    const Vector3 way = (target->Position() - Position()).Normalized();
    // Pushes follow the target, but light and lunge are measured from the player. Without a player
    // the distance is infinite, so the stalker creeps on and starts no lunge.
    const float distance = player ? Distance(Position(), player->Position()) : Infinity;
    // A lunge under way is tested first, so light doesn't stop it. With lanternRange 1.5 and
    // attackRange 2, a player 1.8 away is lunged at, and one 1.2 away drives the stalker back. A
    // lanternRange of 2 or more leaves no room for a lunge.
    if (isAttacking) {
        myBody->AddForce(way * attackSpeed);
    } else if (distance <= lanternRange) {
        myBody->AddForce(-way * moveAwaySpeed);
    } else {
        myBody->AddForce(way * moveTowardsSpeed);
        if (distance < attackRange) Lunge();
    }
}

void DarknessStalker::Lunge() {
    isHazardToTouch = true;
    Begin(isAttacking, attackTime, [this] {
        isHazardToTouch = false;
        if (animator) animator->SetBool("lunging", false);
    });
    if (animator) {
        animator->SetTrigger("attack");
        animator->SetBool("lunging", true);
    }
    if (!GetDarknessSprite()) return;
    darknessSprite->maskUse = Renderer::MaskUse::None;
    // This counts from the start of the lunge: an attackTime of 2 gives 4 seconds in sight, even
    // if EndAttack comes early.
    Begin(isSeen, attackTime * 2, [this] { darknessSprite->maskUse = Renderer::MaskUse::Outside; });
}

Ref<SpriteRenderer> DarknessStalker::GetDarknessSprite() {
    const Ref<Object> child = darknessSprite ? nullptr : GetChildByName("DarknessSprite");
    if (child) darknessSprite = child->GetBelow<SpriteRenderer>();
    return darknessSprite;
}

REGISTER_COMPONENT(DarknessStalker,
                   FIELDS(moveTowardsSpeed, moveAwaySpeed, attackSpeed, attackRange, attackTime, animSpeedFactor, canPartnerAttack, checkCanPartnerAttack),
                   OPERATIONS(EndAttack))
