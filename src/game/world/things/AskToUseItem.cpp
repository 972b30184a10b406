/*
 * A use runs the base's description first, then puts a yes-or-no question if a fitting item is
 * there. The answer comes back to CheckIfPerformingItemAction, which passes the item on to the
 * derived class.
 */
#include "game/world/things/AskToUseItem.h"

#include "engine/data/Register.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"

void AskToUseItem::OnInteract() {
    Base::OnInteract();
    if (!MeetItemRequirements()) return;
    DialogManager::AddTextDescriptionOption(useItemQuestionKey, {GetYesVerb(), "item.dontVerb"}, {this, &AskToUseItem::CheckIfPerformingItemAction});
}

bool AskToUseItem::MeetItemRequirements() { return CanShowDescription() && InventoryManager::HasItem(requiredItemRegex); }

Ref<Item> AskToUseItem::GetItemToUse() { return InventoryManager::GetItem(requiredItemRegex); }

void AskToUseItem::CheckIfPerformingItemAction(int aResult) {
    // The item is looked up anew once the answer is there. A no, or no item found, ends it before
    // anything is used up.
    const Ref<Item> item = aResult == 0 ? GetItemToUse() : nullptr;
    if (!item) return;
    if (expendItem) InventoryManager::LooseItem(item);
    PerformItemAction(item);
}

REGISTER_COMPONENT(AskToUseItem, FIELDS(requiredItemRegex, useItemQuestionKey, useItemVerbKey, expendItem))
