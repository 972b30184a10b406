/*
 * Plays animations on a held thing through its own animator, found on first use; without one, the
 * calls do nothing. Dropping it detaches it from its parent.
 */
#include "game/characters/npc/NPCProp.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"

Ref<Animator> NPCProp::GetAnimator() {
    if (!animator) animator = Get<Animator>();
    return animator;
}

void NPCProp::SetAnimTrigger(const std::string& aTrigger) {
    if (GetAnimator()) animator->SetTrigger(aTrigger);
}

void NPCProp::SetAnimState(const std::string& aState) {
    if (GetAnimator()) animator->CrossFade(aState);
}

void NPCProp::DropSelf() { object->SetParent(nullptr); }

REGISTER_COMPONENT(NPCProp, OPERATIONS(DropSelf))
