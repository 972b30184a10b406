#pragma once

#include "game/interface/Item.h"

/// Stops some of the blows that aren't too hard for it.
class Armor : public Item {
    COMPONENT(Armor, Item)
public:
    /// 0 to 1.
    float percentChanceToBlock = 0;
    int maxDamageToBlock = 0;
};
