#pragma once

#include <memory>
#include <string>

#include "engine/core/Component.h"
#include "engine/core/Event.h"

class AudioClip;
class Image;
class Item;
class Label;
class OnscreenInput;
class Sprite;
class TextBubbleItem;

/// A slot of the inventory. It shows its item and, for armour and sword, how good that is in a fight.
class InventoryItemUI : public Component {
    COMPONENT(InventoryItemUI, Component)
public:
    Ref<Item> item;
    /// Tells what the item is, in a bubble over the player.
    std::shared_ptr<TextBubbleItem> textBubble;
    bool shouldShowDialog = true;
    bool selected = false;
    Ref<Image> slotImage;
    Ref<Sprite> slotSelectedSprite;
    Ref<Sprite> slotUnselectedSprite;
    Ref<AudioClip> selectSound;
    Listener<Ref<InventoryItemUI>> itemSelectAction;
    std::string swordDamageKey = "item.SwordDamageDescription";
    std::string swordReachKey = "item.SwordReachDescription";
    Ref<Label> armorDamageText;
    Ref<Label> armorPercentText;
    Ref<Label> swordDamageText;
    Ref<Label> swordReachText;

    void SetItem(Ref<Item> aItem);
    Ref<Item> GetItem() const { return item; }
    void SetArmorStats();
    void SetSwordStats();
    /// How much damage the sword does and how far it reaches. Begins with a blank, unless there is nothing to tell.
    std::string GetSwordDescription() const;

    bool IsSelected() const { return selected; }
    void SetSelected(bool isSelected);
    void SetItemSelectEvent(const Listener<Ref<InventoryItemUI>>& aItemSelectAction) { itemSelectAction = aItemSelectAction; }
    void SetShouldShowDialog(bool aShouldShowDialog) { shouldShowDialog = aShouldShowDialog; }
    void ProcessTouch(const OnscreenInput& aTouch);
    /// Selects the item; if it is selected already, uses it.
    void ExamineItem();
    bool IsItemUnusable() const;
    bool IsItemUsable() const { return !IsItemUnusable(); }
    void UseItem();
    void OnInventoryClose();

private:
    void ShowNumber(Ref<Label>& text, const std::string& place, int number) const;
    void CloseDescription();
};
