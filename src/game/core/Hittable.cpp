/*
 * Registers Hittable with its health, whether it can be hurt and its destruction event; isBlinking
 * isn't among the fields.
 */
#include "game/core/Hittable.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(Hittable, FIELDS(health, hittable, destroyedEvent))
