/*
 * Makes the partners follow closely once the player enters, provided that all the saved values are
 * met.
 */
#include "game/world/PartnersMoveCloseArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/PartnerManager.h"
#include "game/core/Player.h"

bool PartnersMoveCloseArea::AreAllPersistentValuesMet() const { return PersistentValue::AreAllTrue(performIfValues); }

void PartnersMoveCloseArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>() || !AreAllPersistentValuesMet()) return;
    PartnerManager::PartnersFollowClose(true);
    // The way back is handed over together with the state, so TriggerLeave just ends it and need
    // not check the values again.
    Begin(areClose, [] { PartnerManager::PartnersFollowClose(false); });
}

void PartnersMoveCloseArea::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>()) areClose.End();
}

REGISTER_COMPONENT(PartnersMoveCloseArea, FIELDS(performIfValues))
