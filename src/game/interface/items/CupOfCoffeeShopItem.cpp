/*
 * Hooks one achievement onto the purchase of a shop item, through OnPurchase.
 */
#include "game/interface/items/CupOfCoffeeShopItem.h"

#include "engine/data/Register.h"
#include "game/save/AchievementController.h"

void CupOfCoffeeShopItem::OnPurchase() { AchievementController::UnlockAchievement(AchievementController::BuyFromCoffeeShrine); }

REGISTER_COMPONENT(CupOfCoffeeShopItem)
