#include "game/interface/Shop.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(Shop, FIELDS(shopName))
