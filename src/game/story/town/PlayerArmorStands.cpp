#include "game/story/town/PlayerArmorStands.h"

#include <algorithm>

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"
#include "game/interface/items/Armor.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/SaveManager.h"
#include "game/story/town/PlayerOwnedArmor.h"

void PlayerArmorStands::FirstFrame() {
    ownedArmors = InventoryManager::GetOwnedUnequippedArmors();
    const size_t count = std::min(ownedArmors.size(), armorContainers.size());
    for (size_t i = 0; i < count; ++i) {
        if (!armorContainers[i]) continue;
        armorContainers[i]->object->SetActive(true);
        armorContainers[i]->SetArmorStands(this);
        armorContainers[i]->SetArmor(ownedArmors[i]);
    }
}

void PlayerArmorStands::SwitchArmor(Ref<PlayerOwnedArmor> aStand) {
    const Ref<Armor> chosen = aStand->GetCurrentArmor();
    aStand->SetArmor(SaveManager::GetEquippedArmor());
    InventoryManager::EquipArmor(chosen);
    AudioManager::PlaySound(switchArmorSound);
}

REGISTER_COMPONENT(PlayerArmorStands, FIELDS(armorContainers, switchArmorSound))
