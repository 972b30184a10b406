/*
 * Takes the companion out from below this object if he is to wait; otherwise destroys the object
 * while he still belongs to it.
 */
#include "game/companions/party/PostgamePartnerRegainArea.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/save/StoryValues.h"

void PostgamePartnerRegainArea::FirstFrame() {
    if (!Story::postGame || PartnerManager::IsCurrentPartner(partnerKey) || !once) return object->Destroy();
    once = false;
    if (partner) partner->SetParent(nullptr);
}

REGISTER_COMPONENT(PostgamePartnerRegainArea, FIELDS(partner, partnerKey, once))
