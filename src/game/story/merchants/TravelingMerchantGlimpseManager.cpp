/*
 * Compares the name that TravelingMerchant stored on completing a path once, at creation, and
 * offers the result through `me`.
 */
#include "game/story/merchants/TravelingMerchantGlimpseManager.h"

#include "engine/data/Register.h"
#include "game/characters/npc/PersistentDialog.h"

void TravelingMerchantGlimpseManager::Created() {
    me = this;
    merchantVisible = PersistentDialog::GetOtherCharacterString("TravelingMerchant", "LastPathCompleted") == "ForestTravelingMerchant";
}

REGISTER_COMPONENT(TravelingMerchantGlimpseManager)
