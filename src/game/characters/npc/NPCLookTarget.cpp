/*
 * Starts a look target without interaction, ranges or notice effect, replacing the interaction
 * range of 2 from NPC.
 */
#include "game/characters/npc/NPCLookTarget.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"

void NPCLookTarget::AuthoringDefaults() {
    Base::AuthoringDefaults();
    canInteract = false;
    interactionRange = 0;
    noticeRange = 0;
    useNoticeEffect = false;
}

REGISTER_COMPONENT(NPCLookTarget, FIELDS(subjectName, subjectAnimator))
