/*
 * Searches breadth first, so the first way that reaches the end has the fewest nodes. The list of
 * visits is both the queue and the record of where each node was reached from.
 */
#include "game/characters/paths/WaypointLogic.h"

#include <algorithm>
#include <unordered_set>

#include "game/characters/paths/WaypointNode.h"

std::vector<Ref<WaypointNode>> WaypointLogic::GetBestPath(Ref<WaypointNodeSet>, Ref<WaypointNode> startNode, Ref<WaypointNode> endNode) {
    struct Visit {
        Ref<WaypointNode> node;
        size_t previous;
    };
    if (!startNode || !endNode) return {};
    std::vector<Visit> visits{{startNode, 0}};
    std::unordered_set<Ref<WaypointNode>> seen{startNode};
    for (size_t current = 0; current < visits.size(); ++current) {
        // A copy, because push_back below may move the list's contents.
        const Ref<WaypointNode> node = visits[current].node;
        for (const Ref<WaypointNode>& link : node->GetLinkedNodes()) {
            if (!link) continue;
            // Tested first: a way from a node to itself leads once around.
            if (link == endNode) {
                std::vector<Ref<WaypointNode>> path{endNode};
                // Walks back to entry 0, the start. If A links to B and C, and C to D, then D is
                // found from entry 2: D, C, A, turned around to A, C, D.
                for (size_t step = current; step != 0; step = visits[step].previous) path.push_back(visits[step].node);
                path.push_back(startNode);
                std::reverse(path.begin(), path.end());
                return path;
            }
            if (seen.insert(link).second) visits.push_back({link, current});
        }
    }
    return {};
}
