/*
 * Draws a number from 0 to 3, both included, as the next direction: 0 is left, 3 down.
 */
#include "game/enemies/behaviour/RandomDirectionMoveEnemy.h"

#include "engine/data/Register.h"
#include "game/core/tools/RandomTools.h"

PatternMoveEnemy::Direction RandomDirectionMoveEnemy::getDirection() { return static_cast<Direction>(RandomTools::RandomIntInclusive(0, 3)); }

REGISTER_COMPONENT(RandomDirectionMoveEnemy, FIELDS(changeDirectionInterval))
