#pragma once

#include "engine/core/Component.h"

class Sprite;

/// Something the player can own, as a template in `data/Items`.
class Item : public Component {
    COMPONENT(Item, Component)
public:
    /// Saves know the item by it.
    std::string itemNameKey;
    Ref<Sprite> itemIcon;

    virtual std::string GetItemKey() const { return "item." + itemNameKey; }
    // Keys of its texts.
    virtual std::string GetItemName() const { return GetItemKey() + ".name"; }
    virtual std::string GetItemArticle() const { return GetItemKey() + ".article"; }
    std::string GetItemDesription() const { return GetItemKey() + ".description"; }
};
