/*
 * Registers Light as a component with strength and rim as its fields.
 */
#include "engine/graphics/Light.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(Light, FIELDS(strength, rim))
