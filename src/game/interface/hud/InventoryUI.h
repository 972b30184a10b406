#pragma once

#include <vector>

#include "engine/core/Component.h"

class CanvasRect;
class InventoryItemUI;
class InventoryVerbBubble;
class Item;
class OnscreenInput;

/// The panel with the player's items. The first tap on one tells what it is, the second one uses it.
class InventoryUI : public Component {
    COMPONENT(InventoryUI, Component)
public:
    std::vector<Ref<Item>> inventory;
    /// The slots, in the same order.
    std::vector<Ref<InventoryItemUI>> uiItems;
    Ref<InventoryItemUI> inventoryItemPrefab;
    /// The room above and below all rows, together.
    float inventoryMarginHeight = 36;
    /// The room on either side of a row.
    float inventoryMarginWidth = 16;
    /// Between slots: the least there is, and what it is when they are spread over their row.
    float originalItemXPadding = 8;
    float itemXPadding = 8;
    float itemYPadding = 8;
    int maxItemsPerRow = 8;
    bool shouldShowItemsDialogs = true;
    Ref<InventoryVerbBubble> verbBubble;
    /// The SettingsItem that is shown after all that the player owns, if there is one.
    Ref<Item> settingsItem;
    bool initialized = false;
    bool isOpen = false;
    float openTime = 0;
    Ref<CanvasRect> rectTransform;
    /// A background for the slots, if there is one: as wide as they need.
    Ref<CanvasRect> bar;
    /// Holds the slots.
    Ref<Object> itemsContainer;
    float itemWidth = 0;
    float itemHeight = 0;
    /// The slot that keys or gamepad have chosen; -1 for none.
    int selectionIndex = -1;

    void UpdateItems(const std::vector<Ref<Item>>& aItems);
    /// Shows the slots anew. Asked several times in a frame, it is done once.
    void UpdateUI() { isOutdated = true; }
    const std::vector<Ref<Item>>& GetInventory() const { return inventory; }
    bool IsEmpty() const { return inventory.empty(); }
    void Open();
    void Close();

    void ControllerSelectFirstItem();
    void ControllerSelectLastItem();
    /// ControllerSelectItem and ControllerUseItem act on the selection, whatever number they are given.
    void ControllerSelectItem(int itemIndex);
    void ControllerUseItem(int itemIndex);
    void HideSelector() { selectionIndex = -1; }
    bool IsSelectedItemUsable();
    void ProcessTouch(const OnscreenInput& aTouch);
    void OnItemSelected(Ref<InventoryItemUI> aUiItem);
    void HideVerbBubble();
    /// Whether items tell what they are.
    void SetShouldShowDialog(bool enable);
    /// Places the slots anew after a change of the panel's width.
    void RespaceInventory();
    void SetHudScale(float) {}

    void FirstFrame() override { Init(); }
    void Frame() override;
    void LateFrame() override { Refresh(); }

private:
    void Init();
    void CalculateItemSpacing();
    void FitScreen();
    void Refresh();
    void MakeSlots();
    void ProcessControllerSelection();
    Ref<InventoryItemUI> SelectedSlot();

    bool isOutdated = false;
    /// The screen's width and height, and how large the panel's pixels are on it.
    Vector3 spacedFor;
    /// Where the first slot of a full row lies.
    Vector2 itemsStart;
};
