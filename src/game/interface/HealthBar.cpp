#include "game/interface/HealthBar.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(HealthBar)
