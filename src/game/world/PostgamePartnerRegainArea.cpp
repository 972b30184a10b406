/*
 * Frees a partner from its parent object in the postgame. Otherwise, or if he is a current partner
 * or once is already false, the object is destroyed.
 */
#include "game/world/PostgamePartnerRegainArea.h"

#include "engine/data/Register.h"
#include "game/characters/PartnerManager.h"
#include "game/save/SaveManager.h"

void PostgamePartnerRegainArea::FirstFrame() {
    if (!SaveManager::IsPostGame() || PartnerManager::IsCurrentPartner(partnerKey) || !once) return object->Destroy();
    once = false;
    if (partner) partner->SetParent(nullptr);
}

REGISTER_COMPONENT(PostgamePartnerRegainArea, FIELDS(partner, partnerKey, once))
