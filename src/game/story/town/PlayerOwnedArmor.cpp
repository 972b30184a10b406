/*
 * Shows one piece of armour as a sprite and asks whether the player wants to swap it for his own.
 * The swap itself is left to the PlayerArmorStands that filled this stand.
 */
#include "game/story/town/PlayerOwnedArmor.h"

#include <utility>

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/platform/Text.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/interface/items/Armor.h"
#include "game/story/town/PlayerArmorStands.h"

void PlayerOwnedArmor::SetArmor(Ref<Armor> aArmor) {
    armor = aArmor;
    armorRenderer->sprite = armor ? armor->itemIcon : nullptr;
}

void PlayerOwnedArmor::OnInteract() {
    // Comes before the early return, so that InteractionDone is registered for a bare stand too.
    DialogManager::AddDialogOverListener({this, &PlayerOwnedArmor::InteractionDone});
    if (!armorStands || !armor) return;
    const std::string text = Text::Replace(DialogManager::GetDialogFromKey(question), "%n", DialogManager::GetDialogFromKey(armor->GetItemName()));
    dialogItem = DialogManager::AddTextDescriptionOption(text, object, {yesOption, noOption}, {this, &PlayerOwnedArmor::SwitchArmor});
}

void PlayerOwnedArmor::SwitchArmor(int aResult) {
    // 0 stands for `yesOption`, the first in the list given in OnInteract. Other results change
    // nothing.
    if (aResult == 0) armorStands->SwitchArmor(this);
}

void PlayerOwnedArmor::Disabled() {
    CloseQuestion();
    Base::Disabled();
}

void PlayerOwnedArmor::CloseQuestion() {
    // `dialogItem` is emptied before Close, so a second call finds nothing left to close.
    if (const auto open = std::exchange(dialogItem, nullptr)) open->Close();
}

REGISTER_COMPONENT(PlayerOwnedArmor, FIELDS(armorRenderer, question, yesOption, noOption))
