/*
 * Fills an inventory slot with an item and handles touching it. The first touch selects the item
 * and describes it in a bubble over the player, the second uses it if that is possible here. The
 * slot reports each selection through itemSelectAction and keeps hold of its bubble, so that using
 * the item or closing the inventory can take the description away again.
 */
#include "game/interface/hud/InventoryItemUI.h"

#include <cmath>

#include "engine/audio/AudioClip.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/platform/Text.h"
#include "game/characters/npc/Interactive.h"
#include "game/core/input/HapticsController.h"
#include "game/core/input/OnscreenInput.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubbleItem.h"
#include "game/interface/items/Armor.h"
#include "game/interface/items/DocumentItem.h"
#include "game/interface/items/GivableItem.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/AnalyticsSystem.h"

void InventoryItemUI::SetItem(Ref<Item> aItem) {
    // Without an item the slot keeps what it showed before.
    if (!aItem) return;
    item = aItem;
    object->Child("SlotImage/ItemImage")->Get<Image>()->sprite = item->itemIcon;
    SetArmorStats();
    SetSwordStats();
}

void InventoryItemUI::SetArmorStats() {
    const Ref<Armor> armor = item.As<Armor>();
    if (!armor) return;
    ShowNumber(armorDamageText, "ArmorStats/MaxDamageText", armor->maxDamageToBlock);
    // The chance is a fraction, shown as a percentage: 0.35 becomes 35. Rounding keeps a product
    // that falls just short of a whole number from losing one.
    ShowNumber(armorPercentText, "ArmorStats/ChanceBlockText", static_cast<int>(std::lround(armor->percentChanceToBlock * 100)));
}

void InventoryItemUI::SetSwordStats() {
    if (!InventoryManager::IsSword(item)) return;
    const int damage = PlayerGear::GetPlayerSwordDamage(), reach = PlayerGear::GetPlayerSwordReach();
    // A value of 1 isn't worth telling. With damage 1 and reach 3 only the reach appears.
    // GetSwordDescription uses the same limits.
    if (damage >= 2) ShowNumber(swordDamageText, "SwordDamage/DamageText", damage);
    if (reach >= 2) ShowNumber(swordReachText, "SwordReach/ReachText", reach);
}

void InventoryItemUI::ShowNumber(Ref<Label>& text, const std::string& place, int number) const {
    // The reference is to the caller's own field, so the label is looked up once and then kept.
    if (!text) text = object->Child(place)->Get<Label>();
    // The number and whatever surrounds it are switched on together through the parent.
    text->object->Parent()->SetActive(true);
    text->text = std::to_string(number);
}

std::string InventoryItemUI::GetSwordDescription() const {
    if (!InventoryManager::IsSword(item)) return "";
    // The text for the key holds %n where the number belongs.
    const auto tell = [](const std::string& key, int value) { return Text::Replace(DialogManager::GetDialogFromKey(key), "%n", std::to_string(value)); };
    const int damage = PlayerGear::GetPlayerSwordDamage(), reach = PlayerGear::GetPlayerSwordReach();
    std::string description;
    if (damage >= 2) description = " " + tell(swordDamageKey, damage);
    // With both values the two parts are joined by a comma; with reach alone the blank comes from
    // here.
    if (reach >= 2) description += (description.empty() ? " " : ", ") + tell(swordReachKey, reach);
    return description;
}

void InventoryItemUI::ProcessTouch(const OnscreenInput& aTouch) {
    if (Get<CanvasRect>()->Contains(aTouch.GetPosition())) ExamineItem();
}

void InventoryItemUI::ExamineItem() {
    // An item that can't be used here stays selected, and touching it again does nothing.
    if (selected) {
        if (IsItemUsable()) UseItem();
        return;
    }
    SetSelected(true);
    // The inventory can still be open when the player dies.
    if (shouldShowDialog && ScenePlayer::player) {
        // Has to come before the new bubble is added, or it would cancel that one too.
        DialogManager::CancelAllDialog();
        const std::string description = DialogManager::GetDialogFromKey(item->GetItemDesription()) + GetSwordDescription();
        textBubble =
            DialogManager::AddTextBubble(DialogManager::GetLeftParenthesis() + description + DialogManager::GetRightParenthesis(), ScenePlayer::player->object);
        AudioManager::PlaySound(selectSound);
    }
    // Told even when no bubble is shown, and only after the slot is marked as selected.
    itemSelectAction(this);
}

void InventoryItemUI::SetSelected(bool isSelected) {
    // Only a change to selected is felt, not a repeated call or a deselection.
    if (isSelected && !selected) HapticsController::PerformHaptic(0.5f);
    selected = isSelected;
    // The picture changes only if both sprites are set; otherwise the slot could not be turned
    // back.
    if (slotSelectedSprite && slotUnselectedSprite) slotImage->sprite = selected ? slotSelectedSprite : slotUnselectedSprite;
}

bool InventoryItemUI::IsItemUnusable() const {
    const Ref<Interactive> receiver = Surroundings::GetGiveItemInteractive(item);
    // The order matters: an item that forces its use is usable even if it is also used
    // automatically or has nobody to receive it.
    if (item->ForceIsUsable()) return false;
    if (item->IsAutoUse()) return true;
    // Where the bag can't tell anything there is nothing to read either.
    if (!shouldShowDialog && item.As<DocumentItem>()) return true;
    // Something to give needs a receiver in the surroundings; anything else that comes this far is
    // usable.
    return item.As<GivableItem>() && !receiver;
}

void InventoryItemUI::UseItem() {
    // Names the same item down to the last line, whatever using it or closing the inventory does
    // to the slot.
    const Ref<Item> used = item;
    used->UseItem();
    CloseDescription();
    GameController::HideInvetory();
    AnalyticsSystem::OnItemUse(used);
}

void InventoryItemUI::CloseDescription() {
    // The field is emptied before closing, so a second call, as from OnInventoryClose after
    // UseItem, finds nothing left to close.
    if (const std::shared_ptr<TextBubbleItem> description = std::exchange(textBubble, nullptr)) description->Close();
}

void InventoryItemUI::OnInventoryClose() {
    CloseDescription();
    SetSelected(false);
}

REGISTER_COMPONENT(InventoryItemUI, FIELDS(slotImage, slotSelectedSprite, slotUnselectedSprite, selectSound, swordDamageKey, swordReachKey))
