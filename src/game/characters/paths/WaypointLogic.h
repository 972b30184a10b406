#pragma once

#include <vector>

#include "engine/core/Ref.h"

class WaypointNode;
class WaypointNodeSet;

/// Finds the way for a character who walks from one way point to another.
class WaypointLogic {
public:
    /// The way with the fewest nodes, both ends included; empty when there is none. Links may lead out of the set.
    static std::vector<Ref<WaypointNode>> GetBestPath(Ref<WaypointNodeSet> nodeSet, Ref<WaypointNode> startNode, Ref<WaypointNode> endNode);
};
