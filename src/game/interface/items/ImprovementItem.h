#pragma once

#include "game/interface/items/WearableItem.h"

/// Makes something that the player has better.
class ImprovementItem : public WearableItem {
    COMPONENT(ImprovementItem, WearableItem)
public:
    enum class improvementEnum { none, swordReach, swordDamage, moneyMagnet };

    improvementEnum improvement = improvementEnum::none;
    int level = 0;
    /// The weaker one that it takes the place of.
    Ref<Item> replaces;

    bool PerformItemAction() override;
    std::string GetItemVerb() override { return ""; }
    /// The sword itself shows how good it is.
    bool ShowInInventory() const override { return improvement == improvementEnum::none || improvement == improvementEnum::moneyMagnet; }
    static void CheckAchievements();
};
