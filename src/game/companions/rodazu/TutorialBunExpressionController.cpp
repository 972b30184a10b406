/*
 * Registers the component type, with no fields listed for it.
 */
#include "game/companions/rodazu/TutorialBunExpressionController.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(TutorialBunExpressionController)
