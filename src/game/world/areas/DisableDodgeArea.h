#pragma once

#include "game/world/areas/WhilePlayerHere.h"

/// Nobody rolls in here: ledges, narrow bridges.
class DisableDodgeArea : public WhilePlayerHere {
    COMPONENT(DisableDodgeArea, WhilePlayerHere)
protected:
    void Affect(bool isHere) override;
};
