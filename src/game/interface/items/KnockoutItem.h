#pragma once

#include "game/interface/items/FoodItem.h"

/// A drink that puts the player to sleep: he lies down until he moves, or wakes somewhere else as after a death. He doesn't drink it in front of companions.
class KnockoutItem : public FoodItem {
    COMPONENT(KnockoutItem, FoodItem)
public:
    /// The player wakes somewhere else, as after a death.
    bool instantKill = false;
    /// The animation in which he lies down otherwise.
    std::string playerAnimTrigger;
    /// The name that the save keeps as that of the killer.
    std::string killedBy;
    std::string notWithPartnerKey = "item.knockout.withPartner";

    bool PerformItemAction() override;

private:
    void GetUp();
};
