#pragma once

#include "game/interface/items/Item.h"

class AudioClip;

/// Makes the hearts look as if nothing hurt.
class PainKillerItem : public Item {
    COMPONENT(PainKillerItem, Item)
public:
    Ref<AudioClip> useSound;

    bool PerformItemAction() override;
};
