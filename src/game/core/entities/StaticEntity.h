#pragma once

#include "game/core/entities/Entity.h"

/// An entity that never moves: its place in the drawing order is settled when it starts.
class StaticEntity : public Entity {
    COMPONENT(StaticEntity, Entity)
public:
    void FirstFrame() override;
};
