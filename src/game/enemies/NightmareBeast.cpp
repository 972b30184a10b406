/*
 * Registers an enemy that passes each notice on to listeners.
 */
#include "game/enemies/NightmareBeast.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(NightmareBeast, FIELDS(noticeEvent))
