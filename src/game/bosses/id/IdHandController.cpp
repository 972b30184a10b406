/*
 * Moves a hand at a steady speed, lets it carry things and drop them, and reports the end of each
 * operation through a callback, so that a caller can chain them. Moving switches the colliders on,
 * and only the end of ExitArea switches them off again. ExitArea goes to where the hand stood at
 * FirstFrame, so it needs that to have run.
 */
#include "game/bosses/id/IdHandController.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "engine/physics/EdgeCollider.h"

void IdHandController::FirstFrame() { outside = hand->Position(); }

Ref<Animator> IdHandController::GetHandAnim() {
    if (!handAnim && hand) handAnim = hand->Get<Animator>();
    return handAnim;
}

Routine IdHandController::MoveToPoint(Vector3 aPoint, float aSpeed, Listener<> then) {
    EnableColliders(true);
    while (Distance(hand->Position(), aPoint) > 0.01f) {
        // At speed 6 and a frame of 0.02 seconds the hand goes 0.12 units. The speed must be above
        // 0, or the loop never ends and `then` isn't called.
        hand->SetPosition(MoveTowards(hand->Position(), aPoint, aSpeed * Clock::FrameTime()));
        co_await NextFrame();
    }
    then();
}

// The position is read once, here: a target that moves later isn't followed.
void IdHandController::MoveToTransform(Ref<Object> aTransform, float aSpeed, const Listener<>& then) { MoveToPoint(aTransform->Position(), aSpeed, then); }

void IdHandController::ExitArea(float speed, const Listener<>& then) {
    const auto vanish = [this, then] {
        EnableColliders(false);
        // What the hand has taken doesn't come back.
        if (heldObject) heldObject->Destroy();
        then();
    };
    MoveToPoint(outside, speed, {this, vanish});
}

void IdHandController::Grab(Ref<Object> anObject, const Listener<>& then) {
    GetHandAnim()->SetTrigger("close");
    heldObject = anObject;
    if (heldObject) heldObject->SetParent(hand);
    then();
}

void IdHandController::Release(const Listener<>& then) {
    GetHandAnim()->SetTrigger("open");
    // heldObject is emptied along the way, so a later ExitArea doesn't destroy what was let go.
    if (const Ref<Object> released = std::exchange(heldObject, nullptr)) released->SetParent(object);
    then();
}

Routine IdHandController::Pause(float time, Listener<> then) {
    co_await Seconds(time);
    then();
}

void IdHandController::EnableColliders(bool enable) {
    if (handCollider) handCollider->SetEnabled(enable);
    if (armCollider) armCollider->SetEnabled(enable);
}

REGISTER_COMPONENT(IdHandController, FIELDS(hand, heldObject, handCollider, armCollider))
