#pragma once

#include "game/interface/items/KnockoutItem.h"

/// Never empty. It is named after the bun once she knows the player by name.
class BunThermos : public KnockoutItem {
    COMPONENT(BunThermos, KnockoutItem)
public:
    /// Its texts are called so then.
    std::string bunNameItemKey;

    std::string GetBunKey() const;
    std::string GetItemName() const override { return "item." + GetBunKey() + ".name"; }
    std::string GetItemArticle() const override { return "item." + GetBunKey() + ".article"; }
    bool IsSingleUse() const override { return false; }
};
