/*
 * Registers the abstract base, with Play as its one operation.
 */
#include "game/core/sound/MusicChunk.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(MusicChunk, OPERATIONS(Play))
