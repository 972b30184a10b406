#include "game/companions/rodazu/TutorialBun.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(TutorialBun)
