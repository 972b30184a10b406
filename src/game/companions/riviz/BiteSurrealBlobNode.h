#pragma once

#include "game/characters/paths/WaypointNode.h"

class ExploreFriend;
class SurrealBlob;

/// The end of the path on which Riviz runs at the blob in the surreal world: from here she leaps and bites it.
class BiteSurrealBlobNode : public WaypointNode {
    COMPONENT(BiteSurrealBlobNode, WaypointNode)
public:
    Ref<Object> jumpToPoint;
    Ref<SurrealBlob> surrealBlob;
    /// Units a second.
    float jumpSpeed = 3;
    float jumpDistanceThreshold = 0.5f;
    bool movingToTarget = false;
    Ref<ExploreFriend> exploreFriend;

    bool DoCustomNodeLogic(Ref<WaypointDialog> aNpc) override;
    void Frame() override;
};
