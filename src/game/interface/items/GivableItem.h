#pragma once

#include "game/interface/items/Item.h"

/// Given to whoever stands there and wants it. See Interactive::CanGiveItem.
class GivableItem : public Item {
    COMPONENT(GivableItem, Item)
public:
    /// Otherwise it is only shown.
    bool removeOnGive = true;

    bool PerformItemAction() override;
    bool IsSingleUse() const override { return removeOnGive; }
};

/// Opens a door that asks for it.
class KeyItem : public GivableItem {
    COMPONENT(KeyItem, GivableItem)
};
