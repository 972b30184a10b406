/*
 * Thins out the party when the player enters, by the position of each partner at that moment.
 */
#include "game/companions/party/LeaveBehindPartnerArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"

void LeaveBehindPartnerArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>() || !leavePartnerIfOutside) return;
    for (const Partner& each : PartnerManager::GetCurrentPartners()) {
        const Ref<Object> partner = PartnerManager::GetPartnerObject(each.partnerKey);
        // A partner without an object in the scene has no position to test, so he stays in the
        // party. Without `leavePartnerIfOutside`, nobody is left behind.
        if (!partner || leavePartnerIfOutside->Bounds().Contains(partner->Position())) continue;
        PartnerManager::RemovePartner(each.partnerKey);
        partner->Destroy();
    }
}

REGISTER_COMPONENT(LeaveBehindPartnerArea, FIELDS(leavePartnerIfOutside))
