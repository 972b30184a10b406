/*
 * Turns the entering and leaving of an animator state into expression changes on the faces that
 * NPCExpressionBehavior finds for that animator.
 */
#include "game/characters/npc/NpcExpressionChangeBehavior.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPCExpressionBehavior.h"

void NpcExpressionChangeBehavior::StateEnter(Ref<Animator> animator) { Change(animator, changeExpressionOnEnter); }
void NpcExpressionChangeBehavior::StateExit(Ref<Animator> animator) { Change(animator, changeExpressionOnExit); }

void NpcExpressionChangeBehavior::Change(const Ref<Animator>& animator, const std::string& expression) {
    if (expression.empty()) return;
    for (const Ref<NPCExpressionController>& each : NPCExpressionBehavior::FindControllers(animator)) {
        // An empty controllerName lets each face through. With a name the loop doesn't stop at the
        // first match, so faces that share the name change together.
        if (!controllerName.empty() && each->controllerName != controllerName) continue;
        if (immediate) {
            each->SetExpressionImmediate(expression);
        } else {
            each->SetExpression(expression);
        }
    }
}

REGISTER_COMPONENT(NpcExpressionChangeBehavior, FIELDS(changeExpressionOnEnter, changeExpressionOnExit, controllerName, immediate))
