#pragma once

#include "game/interface/items/KnockoutItem.h"

/// The drink that Rodazu gives away. It is never empty, and named after her once she knows the player by name.
class BunThermos : public KnockoutItem {
    COMPONENT(BunThermos, KnockoutItem)
public:
    /// The item's key for its texts once Rodazu knows the player's name.
    std::string bunNameItemKey;

    std::string GetBunKey() const;
    std::string GetItemName() const override { return "item." + GetBunKey() + ".name"; }
    std::string GetItemArticle() const override { return "item." + GetBunKey() + ".article"; }
    bool IsSingleUse() const override { return false; }
};
