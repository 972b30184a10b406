#pragma once

#include "game/core/Entity.h"

/// An entity that moves.
class DynamicEntity : public Entity {
    COMPONENT(DynamicEntity, Entity)
};
