/*
 * Shows one of three heads by the way the swordsman looks, and adds a push to the base's attack
 * along a direction that PerformAttack stores and AttackHit uses.
 */
#include "game/enemies/creatures/GardenSwordsman.h"

#include <cmath>

#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "game/characters/npc/NPCExpressionController.h"

void GardenSwordsman::FirstFrame() {
    Base::FirstFrame();
    attackHitboxDuration = 0.1f;
    // Frame acts only on a change, so the heads must agree with currentHeadDirection from the
    // start.
    ShowHead();
}

void GardenSwordsman::Frame() {
    Base::Frame();
    if (!target || !anim) return;
    const Vector2 way = GetAnimatorDirection();
    // Sideways is tested first: (0.7, 0.7) gives Side, (0.4, 0.9) Back and (0.3, -0.9) Down.
    const HeadDirection now = std::abs(way.x) > 0.5f ? HeadDirection::Side : way.y > 0.5f ? HeadDirection::Back : HeadDirection::Down;
    if (now == currentHeadDirection) return;
    currentHeadDirection = now;
    ShowHead();
}

void GardenSwordsman::ShowHead() {
    // Faces that go come first: two may share a renderer.
    for (const bool shows : {false, true}) {
        for (const auto& [direction, head] : {std::pair(HeadDirection::Down, downHeadController), std::pair(HeadDirection::Side, sideHeadController),
                                              std::pair(HeadDirection::Back, backHeadController)}) {
            if (head && (direction == currentHeadDirection) == shows) head->SetActive(shows);
        }
    }
}

bool GardenSwordsman::PlayerInAttackRange() { return target && Distance(Position(), target->Position()) < attackRange; }

void GardenSwordsman::PerformAttack() {
    Base::PerformAttack();
    // The direction is fixed here, so the lunge doesn't follow a target that moves before the hit.
    exactAttackTargetDirection = (target->Position() - Position()).Normalized();
}

bool GardenSwordsman::AttackHit() {
    // A target within 1.2 units is struck without a push.
    if (myBody && target && Distance(Position(), target->Position()) > 1.2f) myBody->AddForce(exactAttackTargetDirection * attackMovementForce);
    return Base::AttackHit();
}

REGISTER_COMPONENT(GardenSwordsman, FIELDS(attackRange, attackMovementForce, downHeadController, sideHeadController, backHeadController))
