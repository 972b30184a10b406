/*
 * Replaces the idle chat with an offer to sell as soon as IsShopAvailable holds. Before that, both
 * overrides leave everything to the base class.
 */
#include "game/story/town/ShatteredShopScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"

// The first offer is made once; after it has been said, the repeat key takes over.
std::string ShatteredShopScene::GetOfferKey() { return GetNPC()->HasSaidDialogLine(shopAvailableIntroKey) ? shopAvailableRepeatKey : shopAvailableIntroKey; }

void ShatteredShopScene::SayDialogOnSceneStart(bool isAsynch) {
    if (IsShopAvailable()) return SayDialog(GetOfferKey());
    Base::SayDialogOnSceneStart(isAsynch);
}

NextPoint ShatteredShopScene::GetNextPoint(const std::string& point) {
    if (!IsShopAvailable()) return Base::GetNextPoint(point);
    switch (GetNPC()->GetCharacterOptionResult(point)) {
        case 0: return {"shop"};
        case 1: return {shopAvailableSaidNoKey};
        // Without an answer to the current point, the offer itself comes next.
        default: return {GetOfferKey()};
    }
}

REGISTER_COMPONENT(ShatteredShopScene, FIELDS(shopAvailableIntroKey, shopAvailableRepeatKey, shopAvailableSaidNoKey))
