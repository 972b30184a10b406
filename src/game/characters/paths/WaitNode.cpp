/*
 * Holds a character at a way point for waitTime seconds by returning false and letting a routine
 * finish the node; with 0 or less it is finished at once.
 */
#include "game/characters/paths/WaitNode.h"

#include "engine/data/Register.h"
#include "game/characters/npc/WaypointDialog.h"

bool WaitNode::DoCustomNodeLogic(Ref<WaypointDialog> aNpc) {
    if (waitTime > 0) {
        Wait(aNpc);
        return false;
    }
    aNpc->FinishWaypointingNode();
    return true;
}

Routine WaitNode::Wait(Ref<WaypointDialog> npc) {
    npc->StopMoving();
    co_await Seconds(waitTime);
    // He may have been sent elsewhere.
    if (npc) npc->FinishNodeIfNext(this);
}

REGISTER_COMPONENT(WaitNode, FIELDS(waitTime))
