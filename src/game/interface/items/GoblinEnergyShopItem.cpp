/*
 * Hooks one achievement onto the purchase of a shop item, through OnPurchase.
 */
#include "game/interface/items/GoblinEnergyShopItem.h"

#include "engine/data/Register.h"
#include "game/save/AchievementController.h"

void GoblinEnergyShopItem::OnPurchase() { AchievementController::UnlockAchievement(AchievementController::OwnGoblinEnergy); }

REGISTER_COMPONENT(GoblinEnergyShopItem)
