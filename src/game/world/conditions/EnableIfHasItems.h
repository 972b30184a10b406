#pragma once

#include "game/world/conditions/DisableContainer.h"

class Item;

/// Shows everything below its object while the player owns all of some items. It looks only when it is switched on, at the start of the scene for example.
class EnableIfHasItems : public DisableContainer {
    COMPONENT(EnableIfHasItems, DisableContainer)
public:
    std::vector<Ref<Item>> items;

    void Enabled() override;
};
