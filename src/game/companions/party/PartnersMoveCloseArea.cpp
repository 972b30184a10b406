#include "game/companions/party/PartnersMoveCloseArea.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"

bool PartnersMoveCloseArea::AreAllPersistentValuesMet() const { return PersistentValue::AreAllTrue(performIfValues); }

void PartnersMoveCloseArea::Affect(bool isHere) {
    // When the player leaves, it ends if it has begun, whatever the values are by then.
    if (isHere ? AreAllPersistentValuesMet() : areClose) PartnerManager::PartnersFollowClose(areClose = isHere);
}

REGISTER_COMPONENT(PartnersMoveCloseArea, FIELDS(performIfValues))
