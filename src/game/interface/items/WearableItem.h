#pragma once

#include "game/interface/items/Item.h"

/// Base of items that the player wears from the moment he gains them, and for good. One of each is enough.
class WearableItem : public Item {
    COMPONENT(WearableItem, Item)
public:
    std::string GetItemVerb() override { return "item.equip.verb"; }
    bool IsAutoUse() const override { return true; }
    bool OnlyGetOnce() const override { return true; }
};
