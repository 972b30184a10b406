/*
 * Puts a question between the player and a PickupItem: the item's own collecting is switched off,
 * and here only the first answer calls Collect. The lines and the question stay in dialogItems so
 * that they can be closed when the player walks off or the object is disabled.
 */
#include "game/interface/items/AskToPickupItem.h"

#include <utility>

#include "engine/data/Register.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/PickupItem.h"

void AskToPickupItem::FirstFrame() {
    Base::FirstFrame();
    if (!pickupItem) pickupItem = Get<PickupItem>();
    pickupItem->SetCollectionEnabled(false);
}

void AskToPickupItem::OnInteract() {
    if (!pickupItem) return;
    // Registered before the branch, so InteractionDone is also set to follow the lines about
    // already owning one.
    DialogManager::AddDialogOverListener({this, &AskToPickupItem::InteractionDone});
    if (InventoryManager::HasItem(pickupItem->item)) return InventoryManager::PlayAlreadyOwnOneDialog(pickupItem->item);
    for (const std::string& each : dialog) dialogItems.push_back(DialogManager::AddTextDescription(each, descriptionTextPosition));
    dialogItems.push_back(DialogManager::AddTextDescriptionOption(InventoryManager::NameItem(question, pickupItem->item), descriptionTextPosition,
                                                                  {yesOption, noOption}, {this, &AskToPickupItem::CollectItem}));
}

void AskToPickupItem::CollectItem(int aResult) {
    // Answers count from 0 in the order given above, so 0 is yesOption.
    if (aResult == 0) pickupItem->Collect();
}

void AskToPickupItem::PlayerLeftInteraction() { CloseDialog(); }

void AskToPickupItem::InteractionDone() {
    Base::InteractionDone();
    // The bubbles may show somebody else's lines by now.
    dialogItems.clear();
}

void AskToPickupItem::Disabled() {
    CloseDialog();
    Base::Disabled();
}

void AskToPickupItem::CloseDialog() {
    // The member is emptied before the loop, so a Close that leads to InteractionDone can't clear
    // the list being walked through.
    for (const std::shared_ptr<IDialogItem>& each : std::exchange(dialogItems, {})) each->Close();
}

REGISTER_COMPONENT(AskToPickupItem, FIELDS(pickupItem, dialog, question, yesOption, noOption, descriptionTextPosition))
