#include "game/interface/ShopItem.h"

#include "engine/data/Register.h"
#include "game/interface/Item.h"
#include "game/interface/Shop.h"

REGISTER_COMPONENT(ShopItem, FIELDS(item, price))
