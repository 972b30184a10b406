#pragma once

#include "engine/core/Component.h"
#include "engine/core/Event.h"

class WaypointDialog;

/// A point that characters can walk to, with one-way links to others.
class WaypointNode : public Component {
    COMPONENT(WaypointNode, Component)
public:
    /// From here on, whether a character that leads the player waits for him.
    enum class PlayerWaitMode { None, WaitForPlayer, DontWaitForPlayer };

    /// The way points that one can walk to from here, in the order in which they are searched.
    std::vector<Ref<WaypointNode>> linkedNodes;
    /// So near to the point a character has reached it.
    float leniency = 0.5f;
    /// A character in a scene goes on with its dialog here.
    bool sayNextDialog = false;
    /// The floor a character changes to here; -1 keeps it.
    int floorChangeTo = -1;
    PlayerWaitMode playerWaitMode = PlayerWaitMode::None;
    Event<Ref<WaypointNode>, Ref<WaypointDialog>> nodeReachedEvent;

    virtual std::vector<Ref<WaypointNode>> GetLinkedNodes() { return linkedNodes; }
    /// False: the node finishes itself in its own way.
    virtual bool FinishNodeWhenReached() { return true; }
    /// False holds the character here until the node lets it go.
    virtual bool DoCustomNodeLogic(Ref<WaypointDialog>) { return true; }

    void RegisterPathfindingNode(const Listener<Ref<WaypointNode>, Ref<WaypointDialog>>& listener) { nodeReachedEvent.Add(listener); }
    void UnregisterWaypointNode(const KnownListener<Ref<WaypointNode>, Ref<WaypointDialog>>& listener) { nodeReachedEvent.Remove(listener); }
    /// Tells that a character has got here in another way than by walking near.
    void TriggerNodeReached(Ref<WaypointDialog> aNpc) { nodeReachedEvent.Raise(this, aNpc); }
    std::vector<Ref<WaypointNode>> GetLinksAsList() const { return linkedNodes; }
    void SetLinksFromList(std::vector<Ref<WaypointNode>> nodes) { linkedNodes = std::move(nodes); }
};
