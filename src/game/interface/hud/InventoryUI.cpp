#include "game/interface/hud/InventoryUI.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/CanvasRect.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/graphics/Screen.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneEvents.h"
#include "game/interface/hud/HudController.h"
#include "game/interface/hud/InventoryItemUI.h"
#include "game/interface/hud/InventoryVerbBubble.h"
#include "game/interface/items/Item.h"

/// Seconds in which the press that opened the panel does nothing in it.
static constexpr float OpeningTime = 0.1f;
/// Between the panel and the sides of the screen, together.
static constexpr float MarginAround = 4;

void InventoryUI::Init() {
    if (initialized || !object->IsActiveInScene()) return;
    initialized = true;
    rectTransform = Get<CanvasRect>();
    itemsContainer = object->Child("Items");
    originalItemXPadding = itemXPadding;
    itemsStart = itemsContainer->Get<CanvasRect>()->Anchored();
    RespaceInventory();
    SceneEvents::AddScreenReorientListener({this, &InventoryUI::RespaceInventory});
}

void InventoryUI::RespaceInventory() {
    if (!initialized) return;
    // The screen is also measured shortly after each scene's start. Whoever has opened the bag by then keeps what he has chosen.
    const Vector3 room(static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height()),
                       GameController::GetCanvasScale() * HudController::currentHudScale);
    if (std::exchange(spacedFor, room) == room) return;
    const Vector2 size = inventoryItemPrefab->Get<CanvasRect>()->Size();
    itemWidth = size.x;
    itemHeight = size.y;
    CalculateItemSpacing();
    UpdateUI();
}

void InventoryUI::CalculateItemSpacing() {
    const float width = rectTransform->Size().x - 2 * inventoryMarginWidth;
    // At least one, even if the panel is too narrow for it.
    maxItemsPerRow = std::max(1, static_cast<int>(width / (itemWidth + originalItemXPadding)));
    itemXPadding = width / static_cast<float>(maxItemsPerRow) - itemWidth;
}

// A panel so high that it would hide the player shrinks until he is in sight: by one pixel of the screen at a time for each
// pixel of its pictures. Smaller slots also have more room in a row.
void InventoryUI::FitScreen() {
    const float usualPixels = GameController::GetCanvasScale() * HudController::currentHudScale;
    const float most = 0.36f * static_cast<float>(Screen::Height());
    for (float pixels = usualPixels;; pixels = std::ceil(pixels) - 1) {
        const float scale = pixels / usualPixels;
        object->SetScale({scale, scale, 1});
        rectTransform->SetWidth(object->Parent()->Get<CanvasRect>()->Size().x / scale - MarginAround);
        CalculateItemSpacing();
        const int rows = (static_cast<int>(inventory.size()) + maxItemsPerRow - 1) / maxItemsPerRow;
        rectTransform->SetHeight(inventoryMarginHeight + (itemHeight + itemYPadding) * static_cast<float>(rows));
        if (rectTransform->Size().y * pixels <= most || pixels <= 2) return;
    }
}

void InventoryUI::UpdateItems(const std::vector<Ref<Item>>& aItems) {
    inventory = aItems;
    if (settingsItem) inventory.push_back(settingsItem);
    UpdateUI();
}

void InventoryUI::Refresh() {
    Init();
    if (!initialized || !std::exchange(isOutdated, false)) return;
    FitScreen();
    rectTransform->SetAnchored({rectTransform->Anchored().x, rectTransform->Size().y * object->Scale().y / 2});
    // The bar reaches no further than its things, and both stay in the middle.
    const float empty = static_cast<float>(std::max(0, maxItemsPerRow - static_cast<int>(inventory.size()))) * (itemWidth + itemXPadding);
    if (bar) bar->SetWidth(rectTransform->Size().x - empty);
    itemsContainer->Get<CanvasRect>()->SetAnchored(itemsStart + Vector2(empty / 2, 0));
    MakeSlots();
}

void InventoryUI::MakeSlots() {
    // A description goes with the slot that opened it.
    for (const Ref<InventoryItemUI>& each : std::exchange(uiItems, {})) {
        if (each) each->OnInventoryClose();
    }
    HideVerbBubble();
    Objects::Destroy(itemsContainer->Children());
    for (const Ref<Item>& item : inventory) {
        const int place = static_cast<int>(uiItems.size());
        const Ref<InventoryItemUI> slot = Instantiate(inventoryItemPrefab, itemsContainer);
        slot->Get<CanvasRect>()->SetAnchored({static_cast<float>(place % maxItemsPerRow) * (itemWidth + itemXPadding),
                                              -static_cast<float>(place / maxItemsPerRow) * (itemHeight + itemYPadding)});
        slot->SetItem(item);
        slot->SetItemSelectEvent({this, &InventoryUI::OnItemSelected});
        slot->SetShouldShowDialog(shouldShowItemsDialogs);
        uiItems.push_back(slot);
    }
}

void InventoryUI::SetShouldShowDialog(bool enable) {
    shouldShowItemsDialogs = enable;
    UpdateUI();
}

void InventoryUI::Open() {
    isOpen = true;
    openTime = Clock::Time();
}

void InventoryUI::Close() {
    isOpen = false;
    for (const Ref<InventoryItemUI>& each : uiItems) {
        if (each) each->OnInventoryClose();
    }
    selectionIndex = -1;
    HideVerbBubble();
}

void InventoryUI::OnItemSelected(Ref<InventoryItemUI> aUiItem) {
    for (const Ref<InventoryItemUI>& each : uiItems) {
        if (each != aUiItem) each->SetSelected(false);
    }
    // Keys go on from what a finger has chosen.
    selectionIndex = static_cast<int>(std::find(uiItems.begin(), uiItems.end(), aUiItem) - uiItems.begin());
    if (!verbBubble) return;
    if (aUiItem->IsItemUnusable()) {
        verbBubble->Hide();
    } else {
        verbBubble->SetVerbBubble(aUiItem);
    }
}

void InventoryUI::HideVerbBubble() {
    if (verbBubble) verbBubble->Hide();
}

void InventoryUI::ProcessTouch(const OnscreenInput& aTouch) {
    Refresh();
    // Using one may change the list.
    for (const Ref<InventoryItemUI>& each : std::vector(uiItems)) {
        if (each) each->ProcessTouch(aTouch);
    }
}

// Keys and gamepad

void InventoryUI::Frame() { ProcessControllerSelection(); }

void InventoryUI::ProcessControllerSelection() {
    if (!isOpen || inventory.empty() || Clock::Time() - openTime <= OpeningTime || HudController::IsUiHidden()) return;
    const int count = static_cast<int>(inventory.size());
    if (VirtualInput::GetButtonDown("ControllerSelectForward")) {
        selectionIndex = (selectionIndex + 1) % count;
        ControllerSelectItem(selectionIndex);
    }
    if (VirtualInput::GetButtonDown("ControllerSelectBack")) {
        selectionIndex = selectionIndex <= 0 ? count - 1 : selectionIndex - 1;
        ControllerSelectItem(selectionIndex);
    }
    if (VirtualInput::GetButtonDown("ControllerAction")) ControllerUseItem(selectionIndex);
}

Ref<InventoryItemUI> InventoryUI::SelectedSlot() {
    Refresh();
    return selectionIndex >= 0 && selectionIndex < std::ssize(uiItems) ? uiItems[static_cast<size_t>(selectionIndex)] : nullptr;
}

void InventoryUI::ControllerSelectFirstItem() {
    selectionIndex = 0;
    if (const Ref<InventoryItemUI> slot = SelectedSlot()) slot->ExamineItem();
}

void InventoryUI::ControllerSelectLastItem() {
    selectionIndex = static_cast<int>(inventory.size()) - 1;
    if (const Ref<InventoryItemUI> slot = SelectedSlot()) slot->ExamineItem();
}

void InventoryUI::ControllerSelectItem(int) {
    const Ref<InventoryItemUI> slot = SelectedSlot();
    if (slot && !slot->IsSelected()) slot->ExamineItem();
}

void InventoryUI::ControllerUseItem(int) {
    if (IsSelectedItemUsable()) SelectedSlot()->UseItem();
}

bool InventoryUI::IsSelectedItemUsable() {
    const Ref<InventoryItemUI> slot = SelectedSlot();
    // Slots that were made anew show no choice.
    return slot && slot->IsSelected() && slot->IsItemUsable();
}

REGISTER_COMPONENT(InventoryUI, FIELDS(inventoryItemPrefab, bar, inventoryMarginHeight, inventoryMarginWidth, itemXPadding, itemYPadding,
                                       shouldShowItemsDialogs, verbBubble, settingsItem))
