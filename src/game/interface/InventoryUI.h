#pragma once

#include <vector>

#include "engine/core/Component.h"

class Item;
class OnscreenInput;

/// The panel with the player's items. A tap selects one.
class InventoryUI : public Component {
    COMPONENT(InventoryUI, Component)
public:
    std::vector<Ref<Item>> inventory;
    Ref<Object> inventoryItemPrefab;
    bool isOpen = false;
    /// Of the item selected; -1 for none.
    int selectionIndex = -1;

    void UpdateItems(const std::vector<Ref<Item>>& aItems);
    bool IsEmpty() const { return inventory.empty(); }
    void Open() { isOpen = true; }
    void Close();
    bool IsSelectedItemUsable() const;
    void ProcessTouch(const OnscreenInput& aTouch);
};
