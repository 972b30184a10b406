#include "game/companions/party/PostgamePartnerRegainArea.h"

#include "engine/data/Register.h"
#include "game/companions/party/PartnerManager.h"
#include "game/save/SaveManager.h"

void PostgamePartnerRegainArea::FirstFrame() {
    if (!SaveManager::IsPostGame() || PartnerManager::IsCurrentPartner(partnerKey) || !once) return object->Destroy();
    once = false;
    if (partner) partner->SetParent(nullptr);
}

REGISTER_COMPONENT(PostgamePartnerRegainArea, FIELDS(partner, partnerKey, once))
