#pragma once

#include "engine/core/Component.h"

/// Something the player can own, as a template in `data/Items`.
class Item : public Component {
    COMPONENT(Item, Component)
public:
    /// Saves know the item by it.
    std::string itemNameKey;

    virtual std::string GetItemKey() const { return "item." + itemNameKey; }
};
