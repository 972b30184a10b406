#pragma once

#include <vector>

#include "engine/core/Component.h"

class Item;
class OnscreenInput;
class Sprite;

/// The panel with the player's items. A tap selects one, another tap gives it to whoever wants it.
class InventoryUI : public Component {
    COMPONENT(InventoryUI, Component)
public:
    std::vector<Ref<Item>> inventory;
    /// One slot; its child "ItemImage" shows the item.
    Ref<Object> inventoryItemPrefab;
    Ref<Sprite> slotSelectedSprite;
    Ref<Sprite> slotUnselectedSprite;
    float itemPadding = 4;
    bool isOpen = false;
    /// -1 for none.
    int selectionIndex = -1;

    void UpdateItems(const std::vector<Ref<Item>>& aItems);
    bool IsEmpty() const { return inventory.empty(); }
    void Open() { isOpen = true; }
    void Close();
    bool IsSelectedItemUsable() const;
    void ProcessTouch(const OnscreenInput& aTouch);

private:
    void Select(int index);
    void UseSelectedItem();

    std::vector<Ref<Object>> slots;
};
