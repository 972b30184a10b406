/*
 * Registers the enemy base with aggro as its one field.
 */
#include "game/enemies/Enemy.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(Enemy, FIELDS(aggro))
