#pragma once

#include "game/core/entities/Entity.h"

/// An entity that moves: each frame it takes its new place in the drawing order.
class DynamicEntity : public Entity {
    COMPONENT(DynamicEntity, Entity)
public:
    void FirstFrame() override;
    void Frame() override;
};
