#pragma once

#include "game/interface/items/Item.h"

class AudioClip;

/// Painkillers: they make the hearts look different until the player gets a new one, and do nothing else.
class PainKillerItem : public Item {
    COMPONENT(PainKillerItem, Item)
public:
    Ref<AudioClip> useSound;

    bool PerformItemAction() override;
};
