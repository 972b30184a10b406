#pragma once

#include "game/interface/items/Item.h"

/// Worn from the moment it is gained, and for good. One is enough.
class WearableItem : public Item {
    COMPONENT(WearableItem, Item)
public:
    std::string GetItemVerb() override { return "item.equip.verb"; }
    bool IsAutoUse() const override { return true; }
    bool OnlyGetOnce() const override { return true; }
};
