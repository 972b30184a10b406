/*
 * Sets a trigger on its animator when the player enters, then removes itself if onlyOnce is set.
 * The animator must be assigned.
 */
#include "game/world/areas/AnimationTriggerArea.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"

void AnimationTriggerArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    animator->SetTrigger(trigger);
    if (onlyOnce) Destroy();
}

REGISTER_COMPONENT(AnimationTriggerArea, FIELDS(animator, trigger, onlyOnce))
