/*
 * On creation, leaves its object's children in place only if Riviz is lost or grabbed,
 * ExploreFriend isn't the current partner and the stalk scene hasn't happened; otherwise it
 * destroys them.
 */
#include "game/story/merchants/TravelingMerchantNoRivizArmorSceneDiabler.h"

#include "engine/core/Object.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/save/StoryValues.h"

void TravelingMerchantNoRivizArmorSceneDiabler::Created() {
    const bool isRivizLost = (Story::rivizLostInWoods || Story::rivizGrabbed) && !PartnerManager::IsCurrentPartner("ExploreFriend");
    if (isRivizLost && !Story::merchantHouseStalkScene) return;
    Objects::Destroy(object->Children());
    Destroy();
}

REGISTER_COMPONENT(TravelingMerchantNoRivizArmorSceneDiabler)
