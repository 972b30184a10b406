#pragma once

#include "game/characters/paths/WaypointNode.h"

/// A way point that lets a character wait: when it is his next one, he stands still for a while, and goes on to the one behind it.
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
