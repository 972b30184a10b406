#pragma once

#include "game/characters/paths/WaypointNode.h"

/// A node of Riviz' path that lies below a ledge: when it comes next, she jumps down to it from wherever she is.
class JumpDownNode : public WaypointNode {
    COMPONENT(JumpDownNode, WaypointNode)
public:
    bool quickLand = false;

    /// Her landing finishes it.
    bool FinishNodeWhenReached() override { return false; }
    bool DoCustomNodeLogic(Ref<WaypointDialog> aNpc) override;
};
