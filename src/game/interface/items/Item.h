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
    /// The name by which saves and texts know the item.
    std::string itemNameKey;
    Ref<Sprite> itemIcon;

    /// What using the item does. Returns whether it has had an effect.
    virtual bool PerformItemAction() = 0;
    /// Uses the item. One that works only once is gone when it has had an effect.
    void UseItem();

    std::string GetItemKey() const { return "item." + itemNameKey; }
    // Keys of its texts.
    virtual std::string GetItemName() const { return GetItemKey() + ".name"; }
    /// What using the item is called.
    virtual std::string GetItemVerb() { return GetItemKey() + ".verb"; }
    virtual std::string GetItemArticle() const { return GetItemKey() + ".article"; }
    std::string GetItemDesription() const { return GetItemKey() + ".description"; }

    /// Off for items that only act when they are gained, or are worn.
    virtual bool ShowInInventory() const { return true; }
    /// Whether the item works as soon as it is gained. It can't be used by hand then.
    virtual bool IsAutoUse() const { return false; }
    virtual bool IsSingleUse() const { return !IsAutoUse(); }
    /// Whether a second one adds nothing. Shops don't offer that.
    virtual bool OnlyGetOnce() const { return false; }
    /// Whether the item can be used by hand whatever else speaks against it.
    virtual bool ForceIsUsable() const { return false; }
    virtual bool IsFood() const { return false; }
};
