#pragma once

#include <vector>

#include "game/save/PersistentValue.h"
#include "game/world/areas/WhilePlayerHere.h"

/// Where it is narrow, the companions keep right behind the player.
class PartnersMoveCloseArea : public WhilePlayerHere {
    COMPONENT(PartnersMoveCloseArea, WhilePlayerHere)
public:
    std::vector<PersistentValue> performIfValues;

    bool AreAllPersistentValuesMet() const;

protected:
    void Affect(bool isHere) override;

private:
    bool areClose = false;
};
