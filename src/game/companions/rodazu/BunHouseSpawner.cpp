/*
 * Derives one static condition from two story values, so it can be asked without an instance.
 */
#include "game/companions/rodazu/BunHouseSpawner.h"

#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

bool BunHouseSpawner::IsBunAway() { return !Story::postGame && Story::bunCrushed; }

REGISTER_COMPONENT(BunHouseSpawner)
REGISTER_COMPONENT(BunAxeHouseDisabler)
