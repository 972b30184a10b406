#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/core/entities/Direction.h"

class NpcScene;
class WaypointNode;
class WaypointNodeSet;

/// A way for a character: where to, and how it ends.
class WaypointNodePath : public Component {
    COMPONENT(WaypointNodePath, Component)
public:
    Ref<WaypointNodeSet> nodeSet;
    Ref<WaypointNode> destination;
    /// Unset: the one next to the character.
    Ref<WaypointNode> startNode;
    bool loop = false;
    /// The character waits for a player who falls behind.
    bool leadPlayer = false;
    bool faceDirectionOnEnd = false;
    Direction endFaceDirection = Direction::Down;
    std::string endAnimationTrigger;
    /// The text above names a state of his animator instead of a trigger.
    bool useTriggerAsAnimState = false;
    bool destroyOnPathEnd = false;
    bool disableInteractOnStart = false;
    bool enableInteractOnEnd = false;
    /// The scene that the character plays once he has arrived.
    Ref<NpcScene> destinationScene;
};
