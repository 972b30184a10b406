#pragma once

#include "game/interface/items/Item.h"

/// An item that the player gives to a character or a thing near him that wants it: see Interactive::CanGiveItem.
class GivableItem : public Item {
    COMPONENT(GivableItem, Item)
public:
    /// Off: the item is only shown, and the player keeps it.
    bool removeOnGive = true;

    bool PerformItemAction() override;
    bool IsSingleUse() const override { return removeOnGive; }
};

/// A key: the player gives it to a door that asks for it.
class KeyItem : public GivableItem {
    COMPONENT(KeyItem, GivableItem)
};
