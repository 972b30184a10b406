/*
 * FirstFrame and TriggerEnter both end in MoveBlock, which may therefore run more than once.
 */
#include "game/companions/joxxi/JoxxiCaveBlockController.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/save/StoryValues.h"

void JoxxiCaveBlockController::FirstFrame() {
    if (Story::joxxiMachine > JoxxiMachine::Offered) MoveBlock();
}

void JoxxiCaveBlockController::TriggerEnter(Ref<Collider> other) {
    if (other->object->HasTag("Player")) MoveBlock();
}

void JoxxiCaveBlockController::MoveBlock() {
    // The flag is tested and set in one step, so the vector is added once: by default a block at x
    // 1 goes to 4 and stays there.
    if (caveBlock && !std::exchange(blockMoved, true)) caveBlock->SetPosition(caveBlock->Position() + moveVector);
    if (pushableVending) pushableVending->CrossFade("AfterPush");
}

REGISTER_COMPONENT(JoxxiCaveBlockController, FIELDS(caveBlock, moveVector, pushableVending))
