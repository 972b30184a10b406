/*
 * Spreads the armour that the player owns but doesn't wear over the stands in `armorContainers`.
 * Each stand that gets a piece also gets a reference to this row, through which its question leads
 * back to SwitchArmor. The stands themselves hold the record of what hangs where.
 */
#include "game/story/town/PlayerArmorStands.h"

#include <algorithm>

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"
#include "game/interface/items/Armor.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/SaveManager.h"
#include "game/story/town/PlayerOwnedArmor.h"

void PlayerArmorStands::HangUpArmor() {
    ownedArmors = InventoryManager::GetOwnedUnequippedArmors();
    for (const Ref<Armor>& each : ownedArmors) {
        const auto findStandWith = [this](const Ref<Armor>& armor) {
            return std::ranges::find_if(armorContainers, [&armor](const Ref<PlayerOwnedArmor>& stand) { return stand && stand->GetCurrentArmor() == armor; });
        };
        // Armour that already hangs somewhere is skipped, so a repeated call adds only new pieces.
        if (findStandWith(each) != armorContainers.end()) continue;
        // A stand without armour counts as bare. With two new pieces and one such stand, the
        // second piece stays off the row.
        const auto bareStand = findStandWith(nullptr);
        if (bareStand == armorContainers.end()) return;
        (*bareStand)->object->SetActive(true);
        (*bareStand)->SetArmorStands(this);
        (*bareStand)->SetArmor(each);
    }
}

void PlayerArmorStands::SwitchArmor(Ref<PlayerOwnedArmor> aStand) {
    // Must be read before the next line overwrites the stand's armour.
    const Ref<Armor> chosen = aStand->GetCurrentArmor();
    aStand->SetArmor(SaveManager::GetEquippedArmor());
    InventoryManager::EquipArmor(chosen);
    AudioManager::PlaySound(switchArmorSound);
}

REGISTER_COMPONENT(PlayerArmorStands, FIELDS(armorContainers, switchArmorSound), OPERATIONS(HangUpArmor))
