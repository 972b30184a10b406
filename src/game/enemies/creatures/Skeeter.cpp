/*
 * Lets an enemy roll at its target in single pushes. BeginAttack picks the direction, DoAttack
 * gives the push and opens isMoving, and Frame watches the speed until StopRoll ends that state
 * and starts the cooldown. The aim isn't corrected during a roll.
 */
#include "game/enemies/creatures/Skeeter.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/core/tools/RandomTools.h"

void Skeeter::FirstFrame() {
    Base::FirstFrame();
    if (myBody) rollLinearDrag = myBody->drag;
    // The cooldown starts when a roll is over.
    manualAttackCooldown = true;
    disableKnockBack = true;
    isHazardToTouch = false;
    if (pickRandomStartDirection && GetSpriteRenderer()) spriteRenderer->flipX = RandomTools::RandomBool();
}

void Skeeter::BeginAttack() {
    moveDirection = PickMoveDirection();
    if (myBody) myBody->AddForce(moveDirection * 0.1f);
    if (anim) anim->ResetTrigger("stopRoll");
    if (noAttackTelegraph) DoAttack();
}

Vector3 Skeeter::PickMoveDirection() {
    const Vector3 way = GameTools::PredictTrajectory(object, target, moveSpeed / 15).Normalized();
    const float x = RandomTools::RandomFloat(-1, 1);
    const float y = RandomTools::RandomFloat(-1, 1);
    // With way (1, 0), a moveRandomness of 0.5 and draws of -0.4 and 1, the sum (0.8, 0.5) turns
    // the aim by about 32 degrees. Normalizing keeps the push equally strong.
    return (way + Vector3(x, y) * moveRandomness).Normalized();
}

void Skeeter::DoAttack() {
    Base::DoAttack();
    if (myBody) {
        myBody->drag = rollLinearDrag;
        myBody->AddForce(moveDirection * moveSpeed);
    }
    isHazardToTouch = true;
    Begin(isMoving, [this] {
        isHazardToTouch = false;
        if (myBody) myBody->drag = stopLinearDrag;
    });
    // Frame would otherwise take the low speed just after the push for the end of the roll.
    canStopRoll = false;
    After(canStopRollCoroutine, 0.5f, [this] { canStopRoll = true; });
    AudioManager::PlaySound(rollSound);
}

void Skeeter::Frame() {
    Base::Frame();
    if (!myBody) return;
    const float aside = myBody->velocity.Normalized().x;
    // On a nearly vertical path, or at rest, the last facing is kept.
    if (std::abs(aside) > 0.1f) object->SetScale({aside > 0 ? -1.0f : 1.0f, 1, 1});
    if (canStopRoll && isMoving && myBody->velocity.Length() < stopThreshold) StopRoll();
}

void Skeeter::StopRoll() {
    // Runs the callback from DoAttack: touch stops hurting and the drag changes to stopLinearDrag.
    isMoving.End();
    StartAttackCooling();
    if (!anim) return;
    anim->ResetTrigger("attack");
    anim->SetTrigger("stopRoll");
}

REGISTER_COMPONENT(Skeeter, FIELDS(moveSpeed, moveRandomness, stopThreshold, stopLinearDrag, pickRandomStartDirection, noAttackTelegraph, rollSound))
