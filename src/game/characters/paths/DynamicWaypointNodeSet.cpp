/*
 * Lays a trail of linked way points behind a moving target. FirstFrame() sets the first one, and
 * Frame() adds another once the target is further than distanceToNewNode from the last. Past
 * maxNodeCount the oldest are destroyed, so the trail keeps its length and moves along.
 */
#include "game/characters/paths/DynamicWaypointNodeSet.h"

#include "engine/data/Register.h"
#include "game/characters/paths/WaypointNode.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

void DynamicWaypointNodeSet::FirstFrame() {
    if (usePlayer) target = ScenePlayer::player ? ScenePlayer::player->object : nullptr;
    if (target) LayNode();
}

void DynamicWaypointNodeSet::Frame() {
    if (pathfindingEnabled && target && Distance(target->Position(), lastNodePoint) > distanceToNewNode) LayNode();
}

void DynamicWaypointNodeSet::LayNode() {
    lastNodePoint = target->Position();
    const Ref<Object> place = Object::Make("Node", object);
    place->SetPosition(lastNodePoint);
    const Ref<WaypointNode> node = place->Add<WaypointNode>();
    node->leniency = nodeLeniency;

    // Counted before the new node is added, so nodes.back() is still the one before it. The very
    // first link, from node one to node two, is made at the end of this method.
    const size_t count = nodes.size();
    if (count > 1) {
        node->SetLinksFromList({nodes.back()});
        if (count > 2) {
            nodes.back()->SetLinksFromList({nodes[count - 2], node});
        } else {
            nodes.back()->SetLinksFromList({node});
        }
    }
    nodes.push_back(node);
    while (static_cast<int>(nodes.size()) > maxNodeCount) {
        nodes.front()->object->Destroy();
        nodes.erase(nodes.begin());
    }
    // The new front may still link to a node just destroyed; now it leads only forward.
    if (nodes.size() > 1) nodes.front()->SetLinksFromList({nodes[1]});
}

Ref<WaypointNode> DynamicWaypointNodeSet::GetDestinationNode() const { return nodes.empty() ? nullptr : nodes.back(); }

REGISTER_COMPONENT(DynamicWaypointNodeSet, FIELDS(usePlayer, target, distanceToNewNode, maxNodeCount, nodeLeniency, pathfindingEnabled))
