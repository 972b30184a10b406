/*
 * Splits the end in two: DestroyThis leaves the effect and starts the pop, and EndPopAnimation
 * destroys the object.
 */
#include "game/enemies/hazards/SickBlobBubble.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"

void SickBlobBubble::DestroyThis() {
    LeaveEffect(onDeathParticle, hitSoundEffect, 0);
    if (const Ref<Animator> animator = object->GetBelow<Animator>()) animator->SetTrigger("pop");
}

REGISTER_COMPONENT(SickBlobBubble, OPERATIONS(EndPopAnimation))
