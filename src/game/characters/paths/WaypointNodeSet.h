#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class WaypointNode;

/// A set of way points: all those below its object.
class WaypointNodeSet : public Component {
    COMPONENT(WaypointNodeSet, Component)
public:
    std::string setName;

    std::vector<Ref<WaypointNode>> GetNodes() const;
};
