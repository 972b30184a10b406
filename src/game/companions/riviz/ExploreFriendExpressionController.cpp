/*
 * Registers the component for Riviz' face, without fields of its own.
 */
#include "game/companions/riviz/ExploreFriendExpressionController.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(ExploreFriendExpressionController)
