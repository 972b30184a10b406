/*
 * Registers the component under its name, so that scenes can hold it.
 */
#include "game/core/DynamicEntity.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(DynamicEntity)
