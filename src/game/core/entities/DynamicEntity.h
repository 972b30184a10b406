#pragma once

#include "game/core/entities/Entity.h"

/// An entity that moves: its place in the drawing order follows.
class DynamicEntity : public Entity {
    COMPONENT(DynamicEntity, Entity)
public:
    void FirstFrame() override;
    void Frame() override;
};
