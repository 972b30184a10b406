/*
 * Starts a jump only while this node lies lower than Riviz. For a character that isn't an
 * ExploreFriend, or one already level or below, it returns true at once.
 */
#include "game/companions/riviz/JumpDownNode.h"

#include "engine/data/Register.h"
#include "game/companions/riviz/ExploreFriend.h"

bool JumpDownNode::DoCustomNodeLogic(Ref<WaypointDialog> aNpc) {
    const Ref<ExploreFriend> riviz = aNpc.As<ExploreFriend>();
    if (!riviz || Position().y >= riviz->Position().y) return true;
    riviz->jumpDownTarget = object;
    riviz->JumpDown(false, quickLand, false, false, false);
    riviz->StopMoving();
    return false;
}

REGISTER_COMPONENT(JumpDownNode, FIELDS(quickLand))
