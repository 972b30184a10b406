/*
 * Registers Bookshelf with the fields that are set per shelf.
 */
#include "game/world/Bookshelf.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(Bookshelf, FIELDS(canInteract, descriptionTextKey, excludeForAchievement))
