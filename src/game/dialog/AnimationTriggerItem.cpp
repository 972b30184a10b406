/*
 * Finishes and moves the dialog on even when no trigger was set.
 */
#include "game/dialog/AnimationTriggerItem.h"

#include "game/dialog/DialogManager.h"

void AnimationTriggerItem::Run() {
    if (anim && anim->object->IsActiveInScene()) setAnimTrigger(trigger);
    finished = true;
    DialogManager::Next();
}
