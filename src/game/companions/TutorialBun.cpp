/*
 * Registers TutorialBun as a component, with no fields listed for the data.
 */
#include "game/companions/TutorialBun.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(TutorialBun)
