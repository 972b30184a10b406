/*
 * Makes Flamingo known to the component registry, with defeatedEvent as field.
 */
#include "game/bosses/Flamingo.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(Flamingo, FIELDS(defeatedEvent))
