#pragma once

#include "game/interface/items/WearableItem.h"

/// Makes the sword hit harder or reach further, or lets coins come from further away, from the moment it is gained.
class ImprovementItem : public WearableItem {
    COMPONENT(ImprovementItem, WearableItem)
public:
    enum class improvementEnum { none, swordReach, swordDamage, moneyMagnet };

    improvementEnum improvement = improvementEnum::none;
    int level = 0;
    /// The weaker item that the player loses for this one.
    Ref<Item> replaces;

    bool PerformItemAction() override;
    std::string GetItemVerb() override { return ""; }
    /// The sword itself shows how good it is.
    bool ShowInInventory() const override { return improvement == improvementEnum::none || improvement == improvementEnum::moneyMagnet; }
    static void CheckAchievements();
};
