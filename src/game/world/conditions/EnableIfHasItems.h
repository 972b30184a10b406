#pragma once

#include "game/world/conditions/DisableContainer.h"

class Item;

/// Shows everything below its object if the player owns all of some items. It looks only when it is switched on.
class EnableIfHasItems : public DisableContainer {
    COMPONENT(EnableIfHasItems, DisableContainer)
public:
    std::vector<Ref<Item>> items;

    void Enabled() override;
};
