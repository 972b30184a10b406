/*
 * Writes the item's level to the save and then has the running player refresh himself. The save
 * comes first because the refresh calls are handed no level. Then the weaker item goes, and the
 * sword achievement is judged by the saved values.
 */
#include "game/interface/items/ImprovementItem.h"

#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"

bool ImprovementItem::PerformItemAction() {
    switch (improvement) {
        case improvementEnum::none: break;
        case improvementEnum::moneyMagnet:
            SaveManager::SetMoneyMagnetLevel(level);
            ScenePlayer::player->RefreshMoneyMagnetRange();
            break;
        case improvementEnum::swordDamage:
            SaveManager::SetPlayerSlashDamage(level);
            ScenePlayer::playerControl->RefreshSlashDamage();
            // Sword upgrades aren't shown in the inventory, so GainItem doesn't redraw the panel
            // for them.
            InventoryManager::UpdateInventoryUI();
            break;
        case improvementEnum::swordReach:
            SaveManager::SetSlashPrefabIndex(level);
            ScenePlayer::playerControl->RefreshSlashPrefabIndex();
            InventoryManager::UpdateInventoryUI();
            break;
    }
    // Does nothing when replaces is unset or not owned.
    InventoryManager::LooseItem(replaces);
    CheckAchievements();
    return true;
}

void ImprovementItem::CheckAchievements() {
    // The lowest values that pass are index 2 and damage 3.
    if (SaveManager::GetSlashPrefabIndex() > 1 && SaveManager::GetPlayerSlashDamage() > 2) {
        AchievementController::UnlockAchievement(AchievementController::GetAllSwordUpgrades);
    }
}

REGISTER_COMPONENT(ImprovementItem, FIELDS(improvement, level, replaces))
