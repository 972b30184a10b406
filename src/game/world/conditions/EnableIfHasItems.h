#pragma once

#include "game/world/conditions/DisableContainer.h"

class Item;

/// Its children are there while the player owns all of some items. It looks whenever it is switched on.
class EnableIfHasItems : public DisableContainer {
    COMPONENT(EnableIfHasItems, DisableContainer)
public:
    std::vector<Ref<Item>> items;

    void Enabled() override;
};
