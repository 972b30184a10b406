/*
 * Registers SubHittable with a reference to the body it belongs to.
 */
#include "game/core/SubHittable.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(SubHittable, FIELDS(parentHittable))
