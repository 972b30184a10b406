#pragma once

#include "game/characters/paths/WaypointNode.h"

/// Riviz jumps down to it, from wherever she is when it comes next.
class JumpDownNode : public WaypointNode {
    COMPONENT(JumpDownNode, WaypointNode)
public:
    bool quickLand = false;

    /// Her landing does.
    bool FinishNodeWhenReached() override { return false; }
    bool DoCustomNodeLogic(Ref<WaypointDialog> aNpc) override;
};
