#pragma once

#include "game/interface/items/Item.h"

class AudioClip;

/// An item that puts an object down where the player stands.
class SpawnPrefabItem : public Item {
    COMPONENT(SpawnPrefabItem, Item)
public:
    Ref<Object> prefab;
    Ref<AudioClip> useSound;
    bool singleUse = false;
    bool autoUse = false;

    bool PerformItemAction() override;
    bool ShowInInventory() const override { return false; }
    bool IsAutoUse() const override { return autoUse; }
    bool IsSingleUse() const override { return singleUse; }
};
