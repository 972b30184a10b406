/*
 * Runs the base's start, then updates the drawing order once.
 */
#include "game/core/entities/StaticEntity.h"

#include "engine/data/Register.h"

void StaticEntity::FirstFrame() {
    Base::FirstFrame();
    updateZRendering();
}

REGISTER_COMPONENT(StaticEntity)
