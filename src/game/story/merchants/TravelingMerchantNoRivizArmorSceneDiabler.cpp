#include "game/story/merchants/TravelingMerchantNoRivizArmorSceneDiabler.h"

#include "engine/core/Object.h"
#include "engine/data/Register.h"
#include "game/companions/party/PartnerManager.h"
#include "game/save/StoryValues.h"

void TravelingMerchantNoRivizArmorSceneDiabler::Created() {
    const bool isRivizLost = (Story::rivizLostInWoods || Story::rivizGrabbed) && !PartnerManager::IsCurrentPartner("ExploreFriend");
    if (isRivizLost && !Story::merchantHouseStalkScene) return;
    for (const Ref<Object>& child : object->Children()) child->Destroy();
    Destroy();
}

REGISTER_COMPONENT(TravelingMerchantNoRivizArmorSceneDiabler)
