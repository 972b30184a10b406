#include "game/interface/Armor.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(Armor, FIELDS(percentChanceToBlock, maxDamageToBlock))
