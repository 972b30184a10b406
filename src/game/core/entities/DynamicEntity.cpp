/*
 * Renews the entity's drawing order at its first frame and every frame after.
 */
#include "game/core/entities/DynamicEntity.h"

#include "engine/data/Register.h"

void DynamicEntity::FirstFrame() {
    Base::FirstFrame();
    updateZRendering();
}

void DynamicEntity::Frame() { updateZRendering(); }

REGISTER_COMPONENT(DynamicEntity)
