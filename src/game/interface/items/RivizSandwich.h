#pragma once

#include "game/interface/items/GivableItem.h"

/// Meant for Riviz. With nobody there who wants it, the player eats it himself, and she may see that.
class RivizSandwich : public GivableItem {
    COMPONENT(RivizSandwich, GivableItem)
public:
    int healthGain = 10;

    bool PerformItemAction() override;
    void CheckRivizEatSandwichScene();
    std::string GetItemVerb() override;
    bool IsSingleUse() const override { return true; }
    bool ForceIsUsable() const override { return true; }
};
