#pragma once

#include "game/characters/paths/WaypointNode.h"

/// Who has it before him stands still for a while first.
class WaitNode : public WaypointNode {
    COMPONENT(WaitNode, WaypointNode)
public:
    /// Seconds.
    float waitTime = 1;

    bool FinishNodeWhenReached() override { return false; }
    bool DoCustomNodeLogic(Ref<WaypointDialog> aNpc) override;

private:
    Routine Wait(Ref<WaypointDialog> npc);
};
