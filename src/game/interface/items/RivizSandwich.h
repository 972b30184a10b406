#pragma once

#include "game/interface/items/GivableItem.h"

/// A sandwich that the player gives to Riviz. If nobody near wants it, he eats it himself, and she has something to say if she sees that.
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
