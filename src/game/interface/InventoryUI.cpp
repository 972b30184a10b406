/*
 * Lays the items out as a centred grid and turns taps into a selection or a handover. The lists of
 * slots and items run in parallel, and the selection is an index into both, so UpdateItems
 * rebuilds them together. The first tap on a slot selects it; the next one asks GameController for
 * a receiver, hides the panel and hands the item over.
 */
#include "game/interface/InventoryUI.h"

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Image.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "game/characters/Interactive.h"
#include "game/core/GameController.h"
#include "game/core/OnscreenInput.h"
#include "game/interface/Item.h"

void InventoryUI::UpdateItems(const std::vector<Ref<Item>>& aItems) {
    // Must come before the slots are destroyed, because Select sets the picture of each one. The
    // old index might not fit the new list either.
    Select(-1);
    for (const Ref<Object>& slot : slots) slot->Destroy();
    slots.clear();
    inventory = aItems;

    const Ref<CanvasRect> panel = Get<CanvasRect>();
    const Vector2 step = inventoryItemPrefab->Get<CanvasRect>()->Size() + Vector2(itemPadding, itemPadding);
    // With a width of 100, padding 4 and a step of 24, 96 / 24 gives 4 slots. At least one is
    // kept, as the count is a divisor below.
    const int slotsInRow = std::max(1, static_cast<int>((panel->Size().x - itemPadding) / step.x));
    const int count = static_cast<int>(inventory.size());
    // Rounds up: 7 items at 3 in a row give (7 + 2) / 3 = 3 rows.
    const int rows = (count + slotsInRow - 1) / slotsInRow;
    panel->SetHeight(static_cast<float>(rows) * step.y + 3 * itemPadding);
    for (int i = 0; i < count; ++i) {
        const Ref<Object> slot = Instantiate(inventoryItemPrefab, object);
        // Places are counted from the middle: 3 columns give -1, 0 and 1. Fewer items than fit in
        // one row are centred by their own number, while a short last row of several starts at the
        // left.
        const float column = static_cast<float>(i % slotsInRow) - static_cast<float>(std::min(count, slotsInRow) - 1) / 2;
        const float row = static_cast<float>(rows - 1) / 2 - static_cast<float>(i / slotsInRow);
        slot->Get<CanvasRect>()->SetAnchored({column * step.x, row * step.y});
        slot->Child("ItemImage")->Get<Image>()->sprite = inventory[i]->itemIcon;
        slots.push_back(slot);
    }
}

void InventoryUI::Close() {
    isOpen = false;
    Select(-1);
}

void InventoryUI::ProcessTouch(const OnscreenInput& aTouch) {
    for (int i = 0; i < std::ssize(slots); ++i) {
        // A tap beside the slots changes nothing.
        if (slots[i]->Get<CanvasRect>()->Contains(aTouch.GetPosition())) return i == selectionIndex ? UseSelectedItem() : Select(i);
    }
}

void InventoryUI::Select(int index) {
    selectionIndex = index;
    for (int i = 0; i < std::ssize(slots); ++i) slots[i]->Get<Image>()->sprite = i == index ? slotSelectedSprite : slotUnselectedSprite;
}

bool InventoryUI::IsSelectedItemUsable() const {
    // The index is checked first, as -1 must not reach the list.
    return selectionIndex >= 0 && GameController::GetGiveItemInteractive(inventory[selectionIndex]);
}

void InventoryUI::UseSelectedItem() {
    // Called only with a selected slot. Item and receiver are both fetched before the panel is
    // hidden, so the handover doesn't depend on the selection surviving that. Without a receiver
    // the panel stays as it is.
    const Ref<Item> item = inventory[selectionIndex];
    const Ref<Interactive> receiver = GameController::GetGiveItemInteractive(item);
    if (!receiver) return;
    GameController::HideInvetory();
    receiver->OnGiveItem(item);
}

REGISTER_COMPONENT(InventoryUI, FIELDS(inventoryItemPrefab, slotSelectedSprite, slotUnselectedSprite, itemPadding))
