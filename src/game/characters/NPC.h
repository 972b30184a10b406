#pragma once

#include "game/core/DynamicEntity.h"

/// Base of every character of the story.
class NPC : public DynamicEntity {
    COMPONENT(NPC, DynamicEntity)
};
