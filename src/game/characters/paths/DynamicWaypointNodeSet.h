#pragma once

#include "game/characters/paths/WaypointNodeSet.h"

/// A trail of way points laid behind someone who moves. It can be walked from any of them to the newest.
class DynamicWaypointNodeSet : public WaypointNodeSet {
    COMPONENT(DynamicWaypointNodeSet, WaypointNodeSet)
public:
    /// The player is the target.
    bool usePlayer = true;
    Ref<Object> target;
    float distanceToNewNode = 0.2f;
    int maxNodeCount = 50;
    float nodeLeniency = 0.5f;
    bool pathfindingEnabled = true;
    Vector3 lastNodePoint;
    /// The way points, the oldest first.
    std::vector<Ref<WaypointNode>> nodes;

    Ref<Object> GetTarget() const { return target; }
    Ref<WaypointNode> GetDestinationNode() const;

    void FirstFrame() override;
    void Frame() override;

private:
    void LayNode();
};
