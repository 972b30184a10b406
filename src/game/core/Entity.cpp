/*
 * Derives an entity's absolute name from the object it belongs to.
 */
#include "game/core/Entity.h"

#include "engine/data/Register.h"
#include "game/save/GameTools.h"

std::string Entity::GetAbsoluteName() const { return GameTools::GetAbsoluteName(object); }

REGISTER_COMPONENT(Entity)
