/*
 * Looks up a set's way points below its object on each call and keeps no list.
 */
#include "game/characters/paths/WaypointNodeSet.h"

#include "engine/data/Register.h"
#include "game/characters/paths/WaypointNode.h"

std::vector<Ref<WaypointNode>> WaypointNodeSet::GetNodes() const { return object->GetAllBelow<WaypointNode>(); }

REGISTER_COMPONENT(WaypointNodeSet, FIELDS(setName))
