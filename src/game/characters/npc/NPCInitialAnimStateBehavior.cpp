/*
 * Crossfades from this state to the one named by the controller above the animator, or to
 * defaultState where there is no controller or its answer is empty.
 */
#include "game/characters/npc/NPCInitialAnimStateBehavior.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/characters/npc/IInitialAnimStateController.h"

void NPCInitialAnimStateBehavior::StateFrame(Ref<Animator> animator) {
    const Ref<IInitialAnimStateController> controller = animator->object->GetAbove<IInitialAnimStateController>();
    const std::string state = controller ? controller->GetInitialAnimState() : "";
    animator->CrossFade(state.empty() ? defaultState : state);
    Base::StateFrame(animator);
}

REGISTER_COMPONENT(NPCInitialAnimStateBehavior, FIELDS(defaultState))
