#pragma once

#include "game/interface/Item.h"

class Armor : public Item {
    COMPONENT(Armor, Item)
};
