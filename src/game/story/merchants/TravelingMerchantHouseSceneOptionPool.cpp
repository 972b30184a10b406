/*
 * Sends the point for leaving early to the house scene's armour line, and leaves all others to the
 * base option pool.
 */
#include "game/story/merchants/TravelingMerchantHouseSceneOptionPool.h"

#include "engine/data/Register.h"
#include "game/story/merchants/TravelingMerchantHouseScene.h"

NextPoint TravelingMerchantHouseSceneOptionPool::GetNextPoint(const std::string& point) {
    return point == "leaveBeforeArmorTalk" ? houseScene->ArmorPoint() : Base::GetNextPoint(point);
}

REGISTER_COMPONENT(TravelingMerchantHouseSceneOptionPool, FIELDS(houseScene))
