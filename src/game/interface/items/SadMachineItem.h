#pragma once

#include "game/interface/items/Item.h"

class AudioClip;

/// The sad machine's small body that travels with the player. When he uses it, it has something to say about where he is.
class SadMachineItem : public Item {
    COMPONENT(SadMachineItem, Item)
public:
    Ref<AudioClip> useSound;

    bool PerformItemAction() override;
    std::string GetItemVerb() override { return "item.sadMachine.verb"; }
    bool IsSingleUse() const override { return false; }
    bool OnlyGetOnce() const override { return true; }
    bool ForceIsUsable() const override { return true; }
};
