/*
 * Registers Riviz' two option pools, neither with fields of its own.
 */
#include "game/companions/riviz/ExploreFriendGeneralPool.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(ExploreFriendGeneralPool)
REGISTER_COMPONENT(ExploreFriendBigSwordPlanPool)
