/*
 * Switches a face on when the animator enters a state and off when it leaves, handing over the
 * state's scaling and forced body direction.
 */
#include "game/characters/npc/NPCExpressionBehavior.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"

void NPCExpressionBehavior::StateEnter(Ref<Animator> animator) { Show(animator, true); }
void NPCExpressionBehavior::StateExit(Ref<Animator> animator) { Show(animator, false); }

void NPCExpressionBehavior::Show(const Ref<Animator>& animator, bool active) {
    const std::vector<Ref<NPCExpressionController>> controllers = FindControllers(animator);
    for (const Ref<NPCExpressionController>& each : controllers) {
        // The name counts only among several faces. A lone one is used whatever it is called.
        if (controllers.size() > 1 && each->controllerName != controllerName) continue;
        // The scaling goes first, because SetActive picks its picture from the look that is set
        // here.
        each->SetFirstFrameScaling(firstFrameScaling);
        each->SetActive(active);
        each->SetForceBodyDirection(forceBodyDirection);
    }
}

std::vector<Ref<NPCExpressionController>> NPCExpressionBehavior::FindControllers(const Ref<Animator>& animator) {
    const std::vector<Ref<NPCExpressionController>> own = animator->object->GetAll<NPCExpressionController>();
    return own.empty() ? animator->object->GetAllBelow<NPCExpressionController>() : own;
}

REGISTER_COMPONENT(NPCExpressionBehavior, FIELDS(controllerName, firstFrameScaling, forceBodyDirection))
