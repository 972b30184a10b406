#pragma once

#include "engine/core/Component.h"

class Sprite;

/// Something that the player can own, as a template in `data/items`. The inventory, shops and pickups all hold that same
/// template; nobody makes copies of it or changes it.
///
/// A kind of item overrides what using it does and how the inventory treats it.
class Item : public Component {
    COMPONENT(Item, Component)
public:
    /// Saves know the item by it.
    std::string itemNameKey;
    Ref<Sprite> itemIcon;

    /// Whether it has had an effect.
    virtual bool PerformItemAction() = 0;
    /// An item that works only once is gone when it has worked.
    void UseItem();

    std::string GetItemKey() const { return "item." + itemNameKey; }
    // Keys of its texts.
    virtual std::string GetItemName() const { return GetItemKey() + ".name"; }
    /// What using it is called.
    virtual std::string GetItemVerb() { return GetItemKey() + ".verb"; }
    virtual std::string GetItemArticle() const { return GetItemKey() + ".article"; }
    std::string GetItemDesription() const { return GetItemKey() + ".description"; }

    /// Otherwise it only acts, when it is gained.
    virtual bool ShowInInventory() const { return true; }
    /// Works as soon as it is gained, and can't be used by hand.
    virtual bool IsAutoUse() const { return false; }
    virtual bool IsSingleUse() const { return !IsAutoUse(); }
    /// A second one adds nothing, and shops don't offer it.
    virtual bool OnlyGetOnce() const { return false; }
    /// Can be used by hand whatever else speaks against it.
    virtual bool ForceIsUsable() const { return false; }
    virtual bool IsFood() const { return false; }
};
