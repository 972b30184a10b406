/*
 * Init puts the claw on its target, GrabObject hangs the target on the grab point and tells the
 * listener, and OnGrabEnd destroys the claw.
 */
#include "game/bosses/machine/SadMachineClaw.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"

void SadMachineClaw::Init(Ref<Object> aTarget, const Listener<>& aOnClawGrab) {
    target = aTarget;
    onClawGrab = aOnClawGrab;
    SetPosition(target->Position());
    clawGrabPoint = object->Child("ClawSprite/ClawGrabPoint");
}

void SadMachineClaw::GrabObject() {
    if (!target) return;
    target->SetParent(clawGrabPoint);
    // As a trigger the target no longer bumps into things while it is carried.
    if (const Ref<Collider> collider = target->Get<Collider>()) collider->isTrigger = true;
    onClawGrab();
}

void SadMachineClaw::OnGrabEnd() { object->Destroy(); }

REGISTER_COMPONENT(SadMachineClaw, OPERATIONS(GrabObject, OnGrabEnd))
